/*
 * Draws one level's spot on the road as locked, playable or won, and reports a click on it.
 * ShowView picks the branch of the prefab that fits and keeps it in states, which
 * ShowUnLockAnimate reads, so ShowView has to run first. A click sends the level's position in the
 * chapter, which the chapter's form hands on to its mediator.
 */
using System.Numerics;
using Engine;

namespace LevelScene;

/// <summary>The spot of a level on the chapter's road.</summary>
public sealed class LevelItem2 : LevelForm
{
    private int index;
    private SceneObject states = null!;

    public void ShowView(LevelItemData2 data)
    {
        index = data.index;
        bool hasCustomer = data.personIcon != null;
        Object.Show("Customer", hasCustomer);
        Object.Show("NoCustomer", !hasCustomer);
        Object.Paint("HeadImage", data.personIcon);
        states = Part(hasCustomer ? "Customer" : "NoCustomer");
        states.Show("LockState", data.state == ChallengeState.Lock);
        states.Show("PlayingState", data.state == ChallengeState.Playing);
        states.Show("UnLockState", data.state == ChallengeState.Unlock);
        if (data.state == ChallengeState.Lock)
            return;

        var shown = states.Part(data.state == ChallengeState.Playing ? "PlayingState" : "UnLockState");
        shown.Part("Star").Get<StarComponent>()!.SetStar(data.starCount, showAnimate: false);
        shown.Write("LevelText", $"{data.smallLevel}");
    }

    /// <summary>The lock comes back for a moment, rattles and bursts.</summary>
    public void ShowUnLockAnimate()
    {
        var locked = states.Part("LockState");
        locked.ActiveSelf = true;
        locked.LocalScale = Vector3.One;
        locked.ShakeTurn(new Vector3(0, 0, 14), 0.5f);
        // The shrink starts at 0.45 s, just before the 0.5 s shake ends. It leaves the scale at 0,
        // which is why the scale is set back to one above.
        locked.ScaleTo(0, 0.2f).After(0.45f).Ease(Ease.InBack).Then(() =>
        {
            locked.ActiveSelf = false;
            World.Templates.Make("Effects/StarBurst", states.Part("PlayingState/animator"));
        });
    }

    protected override void InitForm() => RegisterGameObjectEvent(Object, PointerKinds.Click, _ =>
        SendMessage(Gloabal.ProConst.MessageType.MESSAGE_Select, ProConst.MessageName.MESSAGE_SmallLevel, index));
}
