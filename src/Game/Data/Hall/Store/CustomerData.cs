/*
 * Holds one customer's liking by id, starting from 0.
 */
namespace GameScene;

[Serializable]
public class CustomerData
{
    public string customerId = "";
    public int likeValue;
}
