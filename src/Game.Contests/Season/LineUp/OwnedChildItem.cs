using Engine;
using Gloabal;
using LevelScene;
using QVFW;

namespace ShopCompetitionScene;

/// <summary>The card of a dish or cat for the line-up.</summary>
public sealed class OwnedChildItem : GridListViewChildItem
{
    private const float SlideTime = 0.5f;

    private const int Labels = 4;
    private const float Away = 1060;

    public string CatLabelSprite { get; set; } = "";

    public string ZodiziLabelSprite { get; set; } = "";

    public string FoodLabelSprite { get; set; } = "";

    /// <summary>What slides; the list keeps the card itself in its place.</summary>
    private SceneObject Face => Object.Need("Face");

    public override void Init(bool regClickEvent, string soundName) => base.Init(regClickEvent, SoundAudio3DEnum.Level_Select);

    public override void OnItemSelected() =>
        SendMessage(Gloabal.ProConst.MessageType.MESSAGE_Select, ProConst.MessageName.MESSAGE_Owned, mItemDataIndex);

    public void SetItemData(OwnedInfo item, int index)
    {
        mItemDataIndex = index;
        Face.StopTweens();
        Face.LocalPosition = Face.LocalPosition with { X = 0 };
        Object.Write("RarityLevel", item.rarityLevel);
        Object.Write("LevelText", $"{item.level}");
        Object.Paint("HeadImage", item.headImage);
        Object.Write("NameText", item.name);
        Object.Write("Total", $"{item.totalExperience}");
        SetStar(item.requireType, item.star);
        Object.Show("SelectIcon", item.isSelected);
        string ground =
            item.requireType switch { RequireType.Zodizi => ZodiziLabelSprite, RequireType.Cat => CatLabelSprite, _ => FoodLabelSprite };

        // What the theme asks for comes first, as there may be more tags than places.
        var labels = item.ownedRequireInfoList.OrderByDescending(label => label.showStar).ToList();
        for (int i = 0; i < Labels; i++)
            SetItemLabel(Object.Part($"label{i + 1}"), ground, labels.ElementAtOrDefault(i));
    }

    public void SetStar(RequireType kind, int stars)
    {
        var row = Object.Part("HeadImage/Star");
        row.ActiveSelf = kind != RequireType.Cat;
        if (row.ActiveSelf)
            row.Get<StarComponent>()!.SetStar(stars, showAnimate: false);
    }

    public void SetItemLabel(SceneObject slot, string ground, LabelInfo? label)
    {
        slot.ActiveSelf = label != null;
        if (label == null)
            return;

        slot.Write("Label", label.labelDescription);
        slot.Write("Experience", label.valueDescription);
        slot.Need<Image>("Image").Source = ground;
        slot.Show("Star", label.showStar);
    }

    /// <summary>Puts the card where it slides in from.</summary>
    public void Park() => Face.LocalPosition = Face.LocalPosition with { X = Away };

    public void Show() => Face.MoveXTo(0, SlideTime).From(Away).Ease(Ease.OutCubic);

    /// <summary>A quick player picks while the card is still sliding in.</summary>
    public void Hide()
    {
        Face.StopTweens();
        Face.MoveXTo(-Away, SlideTime).Ease(Ease.InCubic);
    }
}
