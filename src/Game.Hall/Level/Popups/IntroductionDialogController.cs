using Engine;
using GameScene;
using static PlayGameResourceAsset;

/// <summary>Explains a skill, a material or an item that the player meets for the first time.</summary>
public sealed class IntroductionDialogController : GameSceneBaseDialog
{
    private Button? CloseButton => ButtonAt("BackgroundImage/CloseButton");

    /// <summary>The text for a skill, material or item; an empty one when no table has it.</summary>
    public static Introduction LoadData(string typeId, string id)
    {
        string? table = typeId switch
        {
            "1" => ConfigLevel_SkillIntroduction_File,
            "2" => ConfigLevel_MaterialIntroduction_File,
            "3" => ConfigLevel_PropertyIntroduction_File,
            _ => null,
        };
        var rows = table == null ? [] : LevelTable.Read<IntroductionData>(table).datas;
        return rows.Find(row => row.id == id) ?? new Introduction();
    }

    public void InitDialog(string catId, string typeId, string id, Action? closeAction)
    {
        var row = LoadData(typeId, id);
        SetPicture(Object.Need("BackgroundImage/IconBG/IconImage"), SpriteIntroductionDialog_Icon_Path, row.icon);
        SetPicture(Object.Need("BackgroundImage/Top/Label/Image"), SpriteIntroductionDialogLabel_Path, row.label);
        SetText("BackgroundImage/Top/NameText", row.name);
        SetText("BackgroundImage/Top/Label/Image/Text", row.labelName);
        SetText("BackgroundImage/IntroductionText", row.introduction);
        Bind(CloseButton, closeAction);
    }

    public override void OnReturn() => CloseButton?.Click();
}

namespace GameScene
{
    [Serializable]
    public class IntroductionData
    {
        public List<Introduction> datas = [];
    }

    [Serializable]
    public class Introduction
    {
        /// <summary>Not read: each type has a table of its own.</summary>
        public string typeId = "";
        public string id = "";
        public string icon = "";

        /// <summary>Not read. The popup shows the name alone.</summary>
        public string iconName = "";
        public string name = "";

        /// <summary>The name of the picture behind <see cref="labelName"/>.</summary>
        public string label = "";
        public string labelName = "";
        public string introduction = "";
    }
}
