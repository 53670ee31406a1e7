using GameScene;

namespace Gallery;

/// <summary>The counter of a level, with all its tools.</summary>
public static class CounterSamples
{
    /// <summary>Opens a level in a shop that has all ingredients.</summary>
    public static void Level()
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, 40);
        KVX.ResourceManager.Instance.PlayerData!.shopLevel = 30;
    }

    public static void Open()
    {
        CamaraController.ShowCookingAsync(false);
        CookingController.Instance.Run(CookingController.Instance.ShowZodizi(0));
    }

    /// <summary>Puts cups with half-finished drinks on the counter.</summary>
    public static void Making()
    {
        Open();
        CookingController.Instance.InitCup(
        [
            new() { index = 1, cupType = (int)CookingToolEnum.GlassCup1, cupInfo = "1,18,7#1.2,1.5,1" },
            new() { index = 2, cupType = (int)CookingToolEnum.Cup2, cupInfo = "6,18,4,3#1.5,1.5,0.9,0.9" },
            new() { index = 3, cupType = (int)CookingToolEnum.PaperCup2, cupInfo = "6,18,9#1.5,0.7,1" },
        ]);
    }
}
