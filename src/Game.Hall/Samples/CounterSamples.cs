using GameScene;

namespace Gallery;

/// <summary>The counter of a level, with all its tools.</summary>
public static class CounterSamples
{
    /// <summary>A day of a shop that has everything.</summary>
    public static void Level()
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, 40);
        KVX.ResourceManager.Instance.PlayerData!.shopLevel = 30;
    }

    /// <summary>The counter alone, with all that a shop can have.</summary>
    public static void Tools()
    {
        HallPlayer.Make().shopLevel = 30;
        var camera = new Engine.SceneObject("Camera") { Tag = "MainCamera", LocalPosition = new(0, -1.42f, -100) }.Add<Engine.Camera>();
        camera.Depth = 50;
        Engine.World.Current.Templates.Make("GameScene/Prefabs/CookingArea").Name = "CookingArea";
        Open();
    }

    /// <summary>The same while drinks are made.</summary>
    public static void Drinks()
    {
        Tools();
        Making();
    }

    public static void Open()
    {
        CamaraController.ShowCookingAsync(false);
        CookingController.Instance.Run(CookingController.Instance.ShowZodizi(0));
    }

    /// <summary>Drinks in the middle of their making.</summary>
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
