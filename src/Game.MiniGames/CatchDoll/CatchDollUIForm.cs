/*
 * Draws the claw machine's money, countdown and houses, and passes the player's clicks on through
 * delegate fields. The mediator fills those fields when it is registered, and calls the drawing
 * methods with the current record when something changes. InitForm must come before the clicks are
 * registered and before the first Tick, as both use the countdown or the house views that it
 * creates. House views are indexed by house id throughout.
 */
using System.Numerics;
using Engine;
using MiniGames;

namespace CatchDollScene;

/// <summary>The money, the pool's countdown and the four egg houses, over the claw machine.</summary>
public sealed class CatchDollUIForm : GameForm
{
    /// <summary>
    /// These are called with a null check, so a click does nothing until the mediator has filled
    /// them.
    /// </summary>
    public Action? TimeupEggPoolAction, HandResetEggsPoolAction, OpenCollectionPageAction, CatchingAction, LeaveAction;
    public Action<int>? UnLockEggHouseAction, OpenEggAction, SpeedUpOpenEggAction;

    private EggHouseView[] houses = [];
    private Countdown pool = null!;

    public Text DiamondText => Object.Need<Text>("currencyText1/Text");

    private Text CountdownText => Object.Need<Text>("pool/resetTimeText1");

    private Text EggcoinText => Object.Need<Text>("currencyText2/Text");

    /// <summary>
    /// Fractions of a second are cut off, and hours appear only from 3600 on: 3599 gives 59:59, and
    /// 3600 gives 01:00:00.
    /// </summary>
    public static string timeFormat(float seconds) => (int)seconds is var whole && whole < 3600
        ? $"{whole / 60:D2}:{whole % 60:D2}"
        : $"{whole / 3600:D2}:{whole % 3600 / 60:D2}:{whole % 60:D2}";

    public void ShowView(CatchDollData record)
    {
        EggcoinText.Text = $"{record.eggcoin}";
        DiamondText.Text = $"{record.Diamond}";
        record.eggHouseInfo.ForEach(ShowHouse);
    }

    /// <summary>Lets the egg in the claw fly into its nest.</summary>
    public void AddAnEgg2House(CatchDollData record)
    {
        // The record does not say which egg is new. So each occupied house is shown, and the
        // answer of Show decides whether an egg flies to it.
        foreach (var house in record.eggHouseInfo.Where(house => house.eggTypeID != CatchEggHouseInfo.NoEgg))
        {
            if (houses[house.houseID].Show(house, EggHouseView.FlightTime))
                Fly(houses[house.houseID].Nest);
        }
    }

    /// <summary>
    /// Refreshes the locks alone and leaves the eggs' pictures as they are.
    /// </summary>
    public void UnLockAnEggHouse(CatchDollData record) => record.eggHouseInfo.ForEach(house => houses[house.houseID].ShowLock(house.bLock));

    public void RemoveAnEggFormHouse(int id) => houses[id].ShowEgg(false);

    /// <summary>
    /// The countdown takes a point in time, so the seconds left are added to the clock. When the
    /// period has run out, GetResetTime gives a whole new one.
    /// </summary>
    public void ResetEggspool() => pool.Start(KVX.Rule.Time.current + CatchDollDataProxy.Current.GetResetTime());

    protected override void InitForm()
    {
        base.InitForm();
        pool = new Countdown(CountdownText);
        houses = [.. Enumerable.Range(0, CatchDollDataArchive.Houses).Select(id => new EggHouseView(Object.Need($"EggHouse{id}")))];
    }

    protected override void RegisterComponent()
    {
        OnClick("BtnBack", Back);
        OnClick("collectionBtn", () => OpenCollectionPageAction?.Invoke());
        OnClick("resetBtn", () => HandResetEggsPoolAction?.Invoke());

        // The loop variable is new in each round, so every handler keeps the id of its own house.
        foreach (int id in Enumerable.Range(0, houses.Length))
        {
            OnClick($"EggHouse{id}/lock", () => UnLockEggHouseAction?.Invoke(id));
            OnClick($"EggHouse{id}/speedUpBtn", () => SpeedUpOpenEggAction?.Invoke(id));
            OnClick($"EggHouse{id}/mask/egg", () => TapEgg(id));
        }
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new CatchDollUIFormMediator(this));

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(CatchDollUIFormMediator.NAME);

    /// <summary>What the claw has caught is kept at once.</summary>
    protected override bool HasRun => false;

    protected override void Back() => LeaveAction?.Invoke();

    protected override void Tick()
    {
        // A true result marks the end of the countdown and asks for a new pool.
        if (pool.Tick())
            TimeupEggPoolAction?.Invoke();
        foreach (var house in houses)
            house.Tick();
    }

    private void ShowHouse(CatchEggHouseInfo house) => houses[house.houseID].Show(house);

    private void Fly(SceneObject nest)
    {
        var egg = Object.Need("flyingEgg");
        egg.Get<Image>()!.Source = nest.Get<Image>()!.Source;
        // A flight may still be under way from the catch before; its last step would hide the egg
        // in the middle of this one.
        egg.StopTweens();
        egg.ActiveSelf = true;
        // The flight starts at the claw's palm, whose position is first converted to that of the
        // form.
        egg.Rect!.Offset = OnForm(ShakingZhuaZi.Instance.PalmPosition);
        egg.SlideTo(nest.Position.AsVector2(), EggHouseView.FlightTime).Ease(Ease.InBack).Then(() => egg.ActiveSelf = false);
    }

    /// <summary>
    /// A busy machine answers with a notice. Otherwise a tap on an unripe egg, or on any egg while
    /// another hatches, does nothing.
    /// </summary>
    private void TapEgg(int id)
    {
        if (!CatchDollSceneMain.Instance.canClaw)
        {
            CatchingAction?.Invoke();
        }
        else if (houses[id].IsReady && !houses.Any(house => house.IsHatching))
        {
            // One after the other, as the prize of a second egg would go unseen behind that of the first.
            houses[id].Hatch(() =>
            {
                OpenEggAction?.Invoke(id);
                RemoveAnEggFormHouse(id);
            });
        }
    }
}
