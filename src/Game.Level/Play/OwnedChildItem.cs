using System.Numerics;
using Engine;
using Gloabal;
using QVFW;

namespace LevelScene;

/// <summary>The card of a dish or cat that can be chosen for a requirement.</summary>
public sealed class OwnedChildItem : GridListViewChildItem
{
    public const float SlideInTime = 0.35f;

    private const string Select = Gloabal.ProConst.MessageType.MESSAGE_Select;
    private const float SlideOutTime = 0.5f;
    private const float ReportDelay = 0.7f;
    private const float Dimmed = 0.35f;

    /// <summary>A choice is under way; no card takes another until the list is filled again.</summary>
    private static readonly PerWorld<bool> locked = new(() => false);

    /// <summary>The icon of a label that the requirement doesn't ask for.</summary>
    public static Picture NoMatch => World.Current.Pictures.Load(Rule.LabelIcons + "NoMatch");

    public string CatLabelSprite { get; set; } = "";

    public string ZodiziLabelSprite { get; set; } = "";

    public string FoodLabelSprite { get; set; } = "";

    /// <summary>What slides; the list keeps the card itself in its place.</summary>
    private SceneObject Face => Object.Need("Face");

    private static float OffScreen => World.Screen.X + 20;

    public override void Init(bool regClickEvent, string soundName) => base.Init(regClickEvent, SoundAudio3DEnum.Level_Select);

    public void SetItemData(OwnedInfo item, int index)
    {
        locked.Value = false;
        mItemDataIndex = index;
        Face.StopTweens();
        Face.LocalPosition = Face.LocalPosition with { X = 0 };
        Object.Show("bestImage", index == 0);
        Object.Show("selectAniamte", false);
        Object.Paint("RarityLevel", item.rarityLevelSprite);
        Gloabal.Rule.AddShiny(Object.Part("RarityLevel"), item.rarityLevel);
        Object.Write("LevelText", $"{item.level}");
        Object.Paint("HeadImage", item.headImage);
        Object.Write("NameText", item.name);
        SetStar(item.requireType, item.star);
        string ground =
            item.requireType switch { RequireType.Zodizi => ZodiziLabelSprite, RequireType.Cat => CatLabelSprite, _ => FoodLabelSprite };

        // The labels that count come first, as an item may have more than the card has room for.
        var labels = item.ownedRequireInfoList.OrderByDescending(label => label.showStar).ToList();
        for (int i = 0; i < 4; i++)
            SetItemLabel(Object.Part($"label{i + 1}"), ground, labels.ElementAtOrDefault(i));
    }

    /// <param name="stars">Is not used: the card shows what kind of stars the item has, and not how many.</param>
    public void SetStar(RequireType kind, int stars)
    {
        Object.Show("CatStar", kind == RequireType.Cat);
        Object.Show("HeadImage/Star", kind != RequireType.Cat);
    }

    public void SetItemLabel(SceneObject slot, string ground, LabelInfo? label)
    {
        slot.ActiveSelf = label != null;
        if (label == null)
            return;

        slot.Write("Label", label.labelDescription);
        slot.Write("Experience", label.valueDescription);
        slot.Need<Image>("Image").Source = ground;
        slot.Paint("Icon", label.bg);
        slot.GetOrAdd<Group>().Alpha = label.showStar ? 1 : Dimmed;
    }

    public override void OnItemSelected() => ItemSelect();

    /// <summary>Starts the flight of the item, and reports the choice when that has landed.</summary>
    public void ItemSelect()
    {
        if (locked.Value)
            return;

        locked.Value = true;
        int index = mItemDataIndex;
        SendMessage(Select, ProConst.MessageName.MESSAGE_ShowAnimate, new SelectItemAniamnteST(index, Object.Part("HeadImage").Position));
        Object.Show("selectAniamte", true);
        SelectAnimate();
        After(ReportDelay, () => SendMessage(Select, ProConst.MessageName.MESSAGE_Owned, index));
    }

    /// <summary>Puts the card where it slides in from.</summary>
    public void Park() => Face.LocalPosition = Face.LocalPosition with { X = OffScreen };

    public void Show() => Face.MoveXTo(0, SlideInTime).From(OffScreen).Ease(Ease.OutCubic);

    public void Hide() => Face.MoveXTo(-OffScreen, SlideOutTime).Ease(Ease.InCubic);

    public void SelectAnimate()
    {
        var light = Object.Part("lightFrame");
        Face.ScaleTo(1.05f, 0.25f).Ease(Ease.Linear);
        Face.ScaleTo(0.9f, 0.25f).After(0.25f).Ease(Ease.Linear);
        Face.ScaleTo(1, 0.25f).After(0.5f).Ease(Ease.Linear);
        Face.MoveYTo(-30, 0.25f).Relative().Loop(2, LoopMode.PingPong);
        light.FadeTo(1, 0.25f);
        light.FadeTo(0, 0.75f).After(0.25f);
    }

    protected override void InitForm() => ReceiveMessage(Select, OnGuide);

    protected override void UnInitForm() => RemoveMessage(Select, OnGuide);

    private void OnGuide(KeyValuesUpdate message)
    {
        if (message.Key == ProConst.MessageName.MESSAGE_PlaySelect4Guide && message.Values is GuidedChoice choice
            && choice.index == mItemDataIndex && choice.obj == Object)
            ItemSelect();
    }
}
