namespace CookingScene;

/// <summary>Names of the kitchens' scene, forms and messages.</summary>
public static class Define
{
    /// <summary>The key under which all kitchens have their forms and sounds.</summary>
    public const string SceneKey = "Cooking";

    public static class UI
    {
        public const string CookingZodiziUI = nameof(CookingZodiziUI);
        public const string CookingBakingUI = nameof(CookingBakingUI);
        public const string CookingFriedUI = nameof(CookingFriedUI);
        public const string CookingPopsicleUI = nameof(CookingPopsicleUI);
        public const string CookingIcecreamUI = nameof(CookingIcecreamUI);

        /// <summary>The form of a kitchen. An unknown scene counts as the coffee kitchen.</summary>
        public static string Of(string? sceneName) => sceneName switch
        {
            Scene.Baking => CookingBakingUI,
            Scene.Fried => CookingFriedUI,
            Scene.Popsicle => CookingPopsicleUI,
            Scene.Icecream => CookingIcecreamUI,
            _ => CookingZodiziUI,
        };
    }

    public static class Scene
    {
        public const string Zodizi = "cooking_zodizi";
        public const string Baking = "cooking_baking";
        public const string Fried = "cooking_Fried";
        public const string Popsicle = "cooking_Popsicle";
        public const string Icecream = "cooking_Icecream";
        public const string Hub = "Davo3V";
        public const string DesignContest = "RareviZudiriMatchScene";
    }

    public static class Prefab
    {
        public const string KEY_UICamera = "UICamera";
    }

    public static class Command
    {
        public const string House_Putting = nameof(House_Putting);
        public const string SwitchScene = nameof(SwitchScene);
    }

    public static class Notify
    {
        public const string Main_InitData = nameof(Main_InitData);
    }
}
