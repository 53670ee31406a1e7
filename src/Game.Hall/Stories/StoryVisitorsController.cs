using System.Collections;
using System.Numerics;
using Engine;
using KVX;

namespace StoryScene;

/// <summary>The people of a story: the keeper, and a row of visitors behind the counter, which pans to make room for who comes in.</summary>
public sealed class StoryVisitorsController : Component
{
    private const float SlotWidth = 360;
    private const float FirstSlot = -180;
    private const float ShopperFromEdge = 180;
    private const float BubbleMargin = 30;
    private const int TalkShapes = 6;

    private readonly List<string> slots = [];
    private readonly Dictionary<string, people> visitors = [];
    private PlayMood shopper = null!;
    private string? inView;

    /// <summary>Tells how far the row has moved to the right, so that the room can follow.</summary>
    public event Action<float>? Panned;

    private SceneObject Row => Object.Need("Visitor");

    public void ShowVisitorView(GameScene.Story pStoryInfo)
    {
        string keeper = ResourceManager.Instance.UserData?.sex == 1 ? "du/people/lf" : "du/people/yx";
        shopper = World.Templates.Make(keeper, Object.Need("Shopper")).GetBelow<PlayMood>()!;
        slots.AddRange(pStoryInfo.containCustomers.Select(role => role.customerId));
    }

    public void ReversePosition() => slots.Reverse();

    /// <summary>False for a role that is there already. One that the story didn't name takes the next slot.</summary>
    public bool CreateCustomer(string pCustomerId)
    {
        if (visitors.ContainsKey(pCustomerId)) return false;
        if (!slots.Contains(pCustomerId)) slots.Add(pCustomerId);
        var place = World.Templates.Make("Prefabs/Review/Page/ZodiziStory/VisitorBg", Row);
        place.Name = pCustomerId;
        place.Rect!.Offset = new Vector2(FirstSlot - slots.IndexOf(pCustomerId) * SlotWidth, 0);
        var figure = visitors[pCustomerId] = place.GetBelow<people>()!;
        figure.InitPeople(pCustomerId);
        figure.call_ac((int)PeopleAnimateEnum.Come);
        return true;
    }

    public void Move(string pToCustomerId)
    {
        inView = pToCustomerId;
        Pan(PanOf(pToCustomerId));
    }

    /// <summary>Pans to a role; to the first one of a story it jumps.</summary>
    public void AnimMove(string pToCustomerId, Action pCallback)
    {
        if (inView == null)
        {
            Move(pToCustomerId);
            pCallback();
            return;
        }
        inView = pToCustomerId;
        World.Tweens.Value(Row.Rect!.Offset.X, PanOf(pToCustomerId), 1, Pan, Row).Ease(Ease.OutQuart).Then(pCallback);
    }

    /// <summary>Where a bubble's arrow belongs: a visitor's from the left, the keeper's from the right.</summary>
    public float DistanceFromEdge(string roleId) => visitors.TryGetValue(roleId, out var figure)
        ? MathF.Max(ShopperFromEdge / 2, Object.Rect!.Width / 2 + Row.Rect!.Offset.X + figure.Object.Parent!.Rect!.Offset.X - BubbleMargin)
        : ShopperFromEdge;

    public void AnimLeaves(string[] pCustomerIds) => Run(Leave(pCustomerIds));

    public void ShowEmotion(string pCustomerId, string pEmotion)
    {
        if (ClientDefine.Constant.XML_LABEL_ROLESIDE_PLAYERS.ContainsKey(pCustomerId)) shopper.Play(pEmotion);
        else visitors.GetValueOrDefault(pCustomerId)?.expression(pEmotion, auto: false, TalkShapes);
    }

    /// <summary>Only one talks at a time.</summary>
    public void ShowSpeak(string pCustomerId)
    {
        foreach (var (role, figure) in visitors) figure.PlaySay(role == pCustomerId ? TalkShapes : 0);
    }

    public void AnimGiftShow(bool show, string pGiftNo)
    {
        var gift = Object.Need<Image>("gift");
        if (show)
        {
            if (ResourceManager.GameStore.LoadZodiziPicture(pGiftNo) is not { } dish) return;
            (gift.Picture, gift.Object.ActiveSelf) = (dish, true);
        }
        gift.Object.FadeTo(show ? 1 : 0, 1).From(show ? 0 : 1).Ease(Ease.OutQuart);
    }

    private float PanOf(string roleId) => slots.IndexOf(roleId) * SlotWidth / 2;

    private void Pan(float x)
    {
        Row.Rect!.Offset = Row.Rect.Offset with { X = x };
        Panned?.Invoke(x);
    }

    private IEnumerator Leave(string[] roles)
    {
        foreach (string role in roles)
        {
            visitors.GetValueOrDefault(role)?.call_ac((int)PeopleAnimateEnum.Leave);
            yield return Wait.Seconds(0.2f);
        }
    }
}
