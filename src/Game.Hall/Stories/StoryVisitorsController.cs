/*
 * Keeps the visitors of a story in a row under one parent, visitorFather, and brings a visitor
 * into view by shifting that parent, not the figures. ShowVisitorView has to run first: it sets
 * the parent, the list of roles and the tables that are indexed by a role's position in that list.
 * CreateCustomer then puts a figure into the row, and Move or AnimMove shifts the row to it, at
 * once or with a tween that also drives the background. AnimLeaves ends the scene by removing the
 * whole row.
 */
using System.Collections;
using System.Numerics;
using Engine;
using GameScene;
using KVX;
using Review;

namespace StoryScene;

/// <summary>
/// The figures of a story: the keeper, and a row of up to three visitors behind the counter. The row moves sideways to make room for
/// whoever comes in.
/// </summary>
public sealed partial class StoryVisitorsController : Component, IVisitorController
{
    private const int Places = 3;
    private const string BackgroundSuffix = "_bg";
    private const float PanSeconds = 1;
    private const float FarewellFades = 0.4f;

    private readonly Vector3[] figurePlaces = new Vector3[Places];
    private readonly Vector3[] backgroundPlaces = new Vector3[Places];
    /// <summary>
    /// Where the row has to stand to show the visitor of each place.
    /// </summary>
    private readonly Vector3[] pans = new Vector3[Places];
    /// <summary>
    /// The index of a role in this list is its place.
    /// </summary>
    private readonly List<ContainCustomer> customers = [];
    private readonly List<SceneObject> visitors = [];
    private SceneObject? mRootUI;
    private SceneObject? visitorFather;
    private SceneObject? mShoper;
    /// <summary>
    /// The role to which the row was last sent, set when a pan starts. Empty until the first one.
    /// </summary>
    private string inView = "";
    private IBackgroundMove? background;

    public void SetInterface(IBackgroundMove? pInterface) => background = pInterface;

    /// <summary>Prepares the figures of a story. The keeper is there at once; visitors come when they are called.</summary>
    public void ShowVisitorView(Story pStoryInfo, SceneObject pRootUI)
    {
        // Without roles, the figures and places of the story before stay as they are.
        if (pStoryInfo.containCustomers is not { Count: > 0 } roles)
            return;

        mRootUI = pRootUI;
        DestoryVisitors();
        visitorFather = pRootUI.Need("Visitor");
        visitorFather.LocalPosition = Vector3.Zero;
        SetShopper();
        customers.Clear();
        // The roles are copied, so that ReversePosition turns this list and not the story's own.
        customers.AddRange(roles);
        CountPlaces();
    }

    public Vector3 CreateCustomer(string pCustomerId)
    {
        int place = PlaceOf(pCustomerId);
        // A role that isn't in the list, or whose row is gone, gets no figure. The answer is then
        // just the first place.
        if (place < 0)
            return figurePlaces[0];

        var visitor = new SceneObject(pCustomerId, visitorFather) { Layer = visitorFather!.Layer, LocalPosition = figurePlaces[place] };
        visitor.Add<StoryVisitorScript>().InitPeople(visitor, pCustomerId, visitor.Layer);
        visitors.Add(visitor);

        var farewell = VantorFunction.InstantiatePrefab("Prefabs/Review/Page/ZodiziStory/VisitorBg")!;
        // AnimLeave finds the picture by this name, and the dialog shifts it by the suffix when a
        // pan ends. It stays invisible until the visitor leaves.
        farewell.Name = pCustomerId + BackgroundSuffix;
        farewell.SetParent(visitorFather, keepPlace: false);
        farewell.LocalPosition = backgroundPlaces[place];
        farewell.Layer = visitorFather.Layer;
        var picture = farewell.Get<Sprite>()!;
        picture.Tint = picture.Tint.WithAlpha(0);
        return figurePlaces[place];
    }

    public void Move(string pToCustomerId)
    {
        if (inView == pToCustomerId || PlaceOf(pToCustomerId) is not (>= 0 and var place))
            return;

        visitorFather!.LocalPosition = pans[place];
        inView = pToCustomerId;
    }

    public void AnimCome(string pFromCustomerId, string pToCustomerId, CallAnimationEnd? pCallback) =>
        AnimMove(pFromCustomerId, pToCustomerId, pCallback, PanSeconds);

    // All callers ask for the same time, which is PanSeconds. That is why pTimeUsed isn't needed.
    public void AnimMove(string pFromCustomerId, string pToCustomerId, CallAnimationEnd? pCallback, float pTimeUsed)
    {
        int place = PlaceOf(pToCustomerId);
        // The first visitor has nothing to pan from. Move puts the row in place and sets inView,
        // so the branch below calls back at once.
        if (inView.Length == 0)
            Move(pToCustomerId);

        if (inView == pToCustomerId || place < 0)
        {
            // The chat shows its bubble in this callback, so it has to run even when nothing
            // moves. Otherwise the line would never appear.
            pCallback?.Invoke();
            return;
        }

        // The pan starts at the place of the role in view. Neither pFromCustomerId nor the present
        // position of a pan still running counts.
        float from = pans[PlaceOf(inView)].X;
        inView = pToCustomerId;
        World.Tweens.Value(from, pans[place].X, PanSeconds, Pan, visitorFather).Ease(Ease.OutQuart).Then(() =>
        {
            background?.MoveBackgroundEnd(visitorFather!.LocalPosition.X);
            pCallback?.Invoke();
        });
    }

    /// <summary>
    /// Only plays the leaving. The figure stays in the list and in the row until Leave destroys the
    /// row.
    /// </summary>
    public void AnimLeave(string pCustomerId, CallAnimationEnd? pCallback)
    {
        if (FigureOf(pCustomerId) is not { } figure)
            return;

        figure.Get<StoryVisitorScript>()!.Leave();
        visitorFather!.Find(figure.Name + BackgroundSuffix)?.Get<Sprite>()!.FadeTo(1, 0.8f);
    }

    // This runs outside the dialog, so that the visitors still leave when the player closes the story.
    public void AnimLeaves(string[] pCustomerIds) => VantorFunction.Instance.Run(Leave(pCustomerIds));

    public void ShowEmotion(string pCustomerId, string pEmotion, string pSpeakRoleId)
    {
        // The keeper isn't among the visitors and shows its face through another component.
        if (IsKeeper(pCustomerId))
            mShoper.Alive()?.GetBelow<PlayMood>()?.Play(pEmotion);
        else
            FigureOf(pCustomerId)?.Get<StoryVisitorScript>()!.ShowEmotion(pEmotion, pNospeak: false);
    }

    public void ShowSpeak(string pCustomerId)
    {
        if (!IsKeeper(pCustomerId))
            FigureOf(pCustomerId)?.Get<StoryVisitorScript>()!.ShowSpeak();
    }

    /// <summary>
    /// Only the list is turned; figures that already stand in the row don't move. Of A, B and C, A
    /// then gets place 2 and C place 0.
    /// </summary>
    public void ReversePosition() => customers.Reverse();

    public void AnimGiftShow(bool show, string pGiftNo)
    {
        if (mRootUI.Alive()?.Find("gift")?.Get<Sprite>() is not { } gift)
            return;

        if (show)
        {
            // Without a picture for this number nothing fades, and the gift stays as it was.
            if (ResourceManager.GameStore.LoadZodiziPicture(pGiftNo) is not { } dish)
                return;

            gift.Picture = dish;
        }

        AnimationUtil.FadeTo(gift, from: show ? 0 : 1, to: show ? 1 : 0, time: 1, Ease.OutQuart);
    }

    protected override void Destroyed() => DestoryVisitors();

    private static bool IsKeeper(string roleId) => ClientDefine.Constant.XML_LABEL_ROLESIDE_PLAYERS.ContainsKey(roleId);

    // When the row is removed, no role has a place any more.
    private int PlaceOf(string roleId) => visitorFather.Alive() == null ? -1 : customers.FindIndex(role => role.customerId == roleId);

    /// <summary>
    /// The list keeps figures that were destroyed along with their row. Alive turns those into
    /// null.
    /// </summary>
    private SceneObject? FigureOf(string roleId) => visitors.Find(visitor => visitor.Name == roleId).Alive();

    private void SetShopper()
    {
        // Any value but 1, and missing user data too, gives the second keeper. Each has its own
        // height and size.
        var (keeper, y, size) = ResourceManager.Instance.UserData?.sex == 1
            ? ("du/people/lf", -12.52f, 0.7f)
            : ("du/people/yx", -11.52f, 0.73f);
        mShoper.Alive()?.Destroy();
        mShoper = World.Templates.Make(keeper, mRootUI);
        mShoper.LocalPosition = new Vector3(3.33f, y, 1);
        mShoper.LocalScale = new Vector3(size);
        VantorFunction.ResetOrderAndLayer(mShoper, mRootUI!.Layer, 5);
    }

    /// <summary>
    /// Place 0 is the rightmost, and each further place is one step to the left, while the row pans
    /// right by half a step. With a width of 12 the step is 4: the figures stand at -2, -6 and -10,
    /// the pans are 0, 2 and 4, and so the visitor in view appears at -2, -4 or -6.
    /// </summary>
    private void CountPlaces()
    {
        float width = DialogVantor.Instance.GetCanvas(DialogVantor.Layer.L_1)!.Rect!.Width / World.PixelsPerUnit;
        float step = width / Places;
        float first = step - (width / 2);
        float[] depths = [1.5f, 0.5f, 0];
        for (int i = 0; i < Places; i++)
        {
            figurePlaces[i] = new Vector3(first - (i * step), -5.94f, i + 1);
            backgroundPlaces[i] = new Vector3(-4.54f, -4.8f, depths[i]);
            pans[i] = new Vector3(i * step / 2, 0, 0);
        }
    }

    private void Pan(float x)
    {
        visitorFather!.LocalPosition = new Vector3(x, 0, 0);
        background?.MoveBackground(x);
    }

    private IEnumerator Leave(string[] roles)
    {
        // Holds on to this row, because visitorFather may be set anew during the waits. After each
        // wait the row is checked, as it may be gone.
        var row = visitorFather;
        foreach (string role in roles)
        {
            if (row.Alive() == null)
                yield break;

            AnimLeave(role, null);
            yield return Wait.Seconds(0.2f);
        }

        // The last fade is part of the 1.8 seconds. For two roles the row goes after 0.4 + 1.4 +
        // 0.4 = 2.2 seconds.
        yield return Wait.Seconds(1.8f - FarewellFades);
        if (row.Alive() is not { } emptied)
            yield break;

        foreach (var child in emptied.Children)
            child.Get<Sprite>()?.FadeTo(0, FarewellFades);

        yield return Wait.Seconds(FarewellFades);
        emptied.Alive()?.Destroy();
    }

    private void DestoryVisitors()
    {
        foreach (var visitor in visitors)
            visitor.Alive()?.Destroy();

        visitors.Clear();
    }
}
