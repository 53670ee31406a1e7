/// <summary>The paths of the levels' content and files. A folder and a name are joined without a separator.</summary>
public static class PlayGameResourceAsset
{
    /// <summary>
    /// The trailing slash is part of the value because the name follows it directly: with
    /// Prefab_CookingMaterial_File it gives "Prefabs/PlayGameScene/CookingMaterial". The compiler
    /// copies constants into the code that uses them, so other assemblies must be rebuilt after a
    /// change here.
    /// </summary>
    public const string Prefab_Path = "Prefabs/PlayGameScene/";
    public const string Prefab_CookingTip_File = "CookingTip";
    public const string Prefab_UnLockZodiziCup_File = "UnLockZodiziCup";
    /// <summary>
    /// CookingFormulaDialogController loads one per step of a recipe and fills its children by
    /// path: "Number/Text", "Material", "Name", "Portions" and "Arrow". Renaming one of them in the
    /// prefab breaks that lookup.
    /// </summary>
    public const string Prefab_CookingMaterial_File = "CookingMaterial";
    public const string Prefab_LikeTip_File = "LikeTip";
    public const string PrefabHelpTip_Path = "Prefabs/thinking/";
    /// <summary>
    /// Written out in full and not built from PrefabHelpTip_Path, so moving the folder "thinking"
    /// means changing both values.
    /// </summary>
    public const string PrefabHelpTip_ZodiziUnlock_Path = "Prefabs/thinking/zodiziulock/";
    public const string PrefabHelpTip_ZodiziUnlock_File = "Tip";

    public const string SpritePath = "Sprites/GameScene/";
    /// <summary>
    /// The sprite folders from here on repeat the text of SpritePath, so changing SpritePath alone
    /// doesn't move them.
    /// </summary>
    public const string BGSpritePath = "Sprites/GameScene/BG/";
    /// <summary>
    /// The recipe card uses the name of the CookingToolEnum member as the picture's name: IceCube
    /// is looked up as "IceCube" in this folder. Renaming a member therefore also needs a renamed
    /// picture.
    /// </summary>
    public const string SpriteCookingFormulaDialog_Path = "Sprites/GameScene/CookingFormulaDialog/";
    public const string SpriteCookingTip_Path = "Sprites/GameScene/CookingTip/";
    public const string SpriteCookingTip_PackageBG_File = "PackageBG";
    public const string SpriteCookingTip_NoPackageBG_File = "NoPackageBG";
    public const string SpriteIntroductionDialog_Path = "Sprites/GameScene/IntroductionDialog/";
    public const string SpriteIntroductionDialog_Icon_Path = "Sprites/GameScene/IntroductionDialog/Icon/";
    public const string SpriteIntroductionDialogPropertyIcon_Path = "Sprites/GameScene/IntroductionDialog/Icon/PropertyIcon/";
    public const string SpriteIntroductionDialogLabel_Path = "Sprites/GameScene/IntroductionDialog/Label/";
    public const string NextStepAddMaterial_Path = "Sprites/GameScene/MaterialItem/";
    public const string NextStepAddMaterial_Level_Path = "Sprites/GameScene/MaterialItem/Level/";
    public const string NextStepAddMaterial_Mask_Path = "Sprites/GameScene/MaterialItem/Mask/";
    public const string NextStepAddMaterial_Shadow_Path = "Sprites/GameScene/MaterialItem/Shadow/";
    public const string NextStepAddMaterial_Type_Path = "Sprites/GameScene/MaterialItem/Type/";
    public const string NextStepAddMaterial_NoMaterial_File = "noMaterial";

    public const string AudioPath = "Audio/GameScene/";

    public const string Config_Path = "Config/";
    public const string Config_UnLockCookingTool_File = "UnLockCookingTool";
    public const string ConfigLevel_Path = "Config/Level/";
    /// <summary>
    /// A folder with its slash; ConfigLevel_GameAdvancedGuideLevel_File holds the same word as a
    /// bare file name, so the two can't be swapped.
    /// </summary>
    public const string ConfigAdvancedLevel_Path = "Config/GameAdvancedLevel/";
    public const string ConfigLevel_DayIdeas_File = "DayIdeas";
    public const string ConfigLevel_DayGrounds_File = "DayGrounds";
    public const string ConfigLevel_Introducition_File = "IntroductionLevelList";
    public const string ConfigLevel_GameGuideLevel_File = "GameGuideLevel";
    public const string ConfigLevel_CookingGuideLevel_File = "CookingGuideLevel";
    /// <summary>
    /// The value orders its words differently from the constant, so look for the file by the value
    /// "GameGuideUnLockLevel".
    /// </summary>
    public const string ConfigLevel_UnlockZodiziGuideLevel_File = "GameGuideUnLockLevel";
    public const string ConfigLevel_GameAdvancedGuideLevel_File = "GameAdvancedLevel";
    public const string ConfigLevel_MaterialIntroduction_File = "Material_Introduction";
    public const string ConfigLevel_SkillIntroduction_File = "Skill_Introduction";
    public const string ConfigLevel_PropertyIntroduction_File = "Property_Introduction";
    public const string ConfigLevel_SuggestWords_File = "SuggestWords";
    public const string ConfigUnLockLevel_Path = "Config/ZodiziLevel/";
    public const string ConfigUnLockLevel_HelpTip_File = "Help";

    public const string GameData_Path = "GameData/";
    /// <summary>
    /// The names of game data carry their extension, unlike those of prefabs and configs above, so
    /// code that joins them mustn't append one: the result is "GameData/archiving.json".
    /// </summary>
    public const string GameData_Archiving_File = "archiving.json";
    public const string GameData_UnlockArchiving_File = "unlockarchiving.json";
    public const string GameData_ChallengeArchiving_File = "challengearchiving.json";
    public const string GameData_HelpArchiving_File = "helpLevelarchiving.json";
    public const string GameData_CookingArchiving_File = "cookingLevelarchiving.json";
    public const string GameData_AdvancedArchiving_File = "advancedLevelarchiving.json";
    public const string GameData_GameMatchArchiving_File = "gameMatchLevelarchiving.json";
    public const string GameData_Customer_File = "customer.json";
    public const string GameData_IntroductionSkillFinished_File = "IntroductionSkillFinished.json";
    public const string GameData_IntroductionLevelFinished_File = "IntroductionLevelFinished.json";
    public const string GameData_GetFoodArchiving_File = "getfoodarchiving.json";
    public const string GameData_ChallengeGetFoodArchiving_File = "challengegetfoodarchiving.json";
    /// <summary>
    /// The value has little in common with the constant's name. A changed value points to a
    /// different file, and what lies under the old name is then no longer found through it.
    /// </summary>
    public const string GameData_HelpReducePower_File = "level4TipHelp.json";
    public const string GameData_AdvancedLevelWin_File = "advanceLevel4Win.json";
}
