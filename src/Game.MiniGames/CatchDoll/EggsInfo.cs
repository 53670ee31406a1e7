namespace CatchDollScene;

[Serializable]
public sealed class EggsInfo
{
    public string id = "";
    public string name = "";
    public string content = "";
    public int type;
    public string icon = "";
    public string unlockShopLevel = ""; // "1,n" with n up to 200 lets param1 apply
    public int PR; // weight in the pool
    public string param1 = ""; // when it leaves the pool: "1,0" once the collection is whole, "2,n" always, "3,n" after n rewards
    public string param2 = ""; // rewards: "type,id,count,weight" joined by "#"
    public int basetime; // seconds until it opens

    public string PicturePath() => "CatchDollScene/Textures/egg" + icon;
}
