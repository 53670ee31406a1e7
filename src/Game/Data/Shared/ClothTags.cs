namespace Davo3VScene;

/// <summary>What a cloth adds to one of its cat's properties, in percent.</summary>
public class ClothTagViewData
{
    public int id;
    public string name = "";
    public int num;
}
