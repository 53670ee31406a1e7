using System.Collections;
using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using static LevelScene.ProConst.Notify;

namespace LevelScene;

/// <summary>The layer over the board: the cards of the items to choose from, and the fan with the sound switches and the way out.</summary>
public sealed class PlayLevelUIForm : LevelForm
{
    private const float CardPause = 0.06f;

    private static readonly string[] slotPoints = ["Food1", "Food2", "Cat"];

    private PlayLevelData? playLevelData;
    private SceneObject? stage;
    private bool areCardsAtRest = true;

    public Action? NavigationReturnButtonAction { get; set; }

    public Action? MusicButtonAction { get; set; }

    public Action? SoundButtonAction { get; set; }

    public Gloabal.ProConst.ItemSelectAction? OwnedItemSelectedAction { get; set; }

    /// <summary>Flies in place of an item that has no picture for it.</summary>
    public string catFrameSprite { get; set; } = "";

    private SettingButtonsAnimate Fan => Part("Buttons").Get<SettingButtonsAnimate>()!;

    private RowsView Cards => Part("ScrollView_TopToBottom").Get<RowsView>()!;

    public void ShowView(PlayLevelData data)
    {
        bool isFirst = playLevelData == null;
        playLevelData = data;
        Run(isFirst ? DealCards(data) : ShowAniamte(data));
    }

    public void ShowSwitch(string button, bool isOn) => Part(button).Show("Off", !isOn);

    /// <summary>The back key closes the fan first. Whoever opened it only for the sound wants to go on playing.</summary>
    public override void OnReturnEvent()
    {
        if (Fan.IsOpen)
            Fan.Show(false);
        else
            NavigationReturnButtonAction?.Invoke();
    }

    protected override void InitForm()
    {
        // No mask, as the board ignores a touch that the interface catches.
        StandAsPage(UIFormLucenyType.Pentrate, growsIn: false);
        stage = World.Find(PlayLevelCommand.StageName);
        HideHubWorld();
        Own<NoStepCommand>(COMMAND_NoStep);
        Own(new PlayLevelUIFormMediator(this));
        Own(new PlayLevelDataProxy());
        Own(new NoStepDataProxy());
        Listen<SelectItemAniamnteST>(ProConst.MessageName.MESSAGE_ShowAnimate, Fly);
        Listen<int>(ProConst.MessageName.MESSAGE_Owned, index => OwnedItemSelectedAction?.Invoke(index));
    }

    protected override void RegisterComponent()
    {
        OnClick("SettingButton", ClickSound, () => Fan.Show(!Fan.IsOpen));
        OnClick("MusicButton", ClickSound, () => MusicButtonAction?.Invoke());
        OnClick("SoundButton", ClickSound, () => SoundButtonAction?.Invoke());
        OnClick("BackButton", CloseSound, () =>
        {
            Fan.Show(false);
            NavigationReturnButtonAction?.Invoke();
        });
    }

    /// <summary>The form has its place on the canvas by now, and fits itself to the stage.</summary>
    protected override void Started()
    {
        if (stage == null)
            return;

        Part("Bottom").Rect!.SetHeight(Object.ToLocal(OnCanvas("UIposition")).Y - Object.Rect!.Min.Y);
        Part("Buttons").Position = OnCanvas("BtnPause");
    }

    /// <summary>The board covers the cafe, which need not be drawn. A page of the hub may have hidden it already.</summary>
    private void HideHubWorld()
    {
        if (!StartGame.IsOverHub || Davo3VScene.MainView.sceneViewHolder.camera3D is not { Object.ActiveSelf: true })
            return;

        KVX.Broadcast.Send(DialogBroadcast.ShowSceneCamera, false);
        AtEnd(() => KVX.Broadcast.Send(DialogBroadcast.ShowSceneCamera, true));
    }

    /// <summary>The place on the canvas that covers a point of the stage.</summary>
    private Vector3 OnCanvas(string point)
    {
        var onScreen = stage!.Part("Camera").Get<Camera>()!.WorldToScreen(stage!.Part(point).Position);
        return Object.ToWorld(new Vector3(new Vector2(onScreen.X, onScreen.Y) + Object.Rect!.Min, 0));
    }

    private void FillCards(PlayLevelData data)
    {
        var items = data.OnOffer;
        var kind = data.selectOwnedInfo.currentRequireType;
        Object.Write("Prompt", $"选{(kind == Gloabal.RequireType.Cat ? "一只" : "一份")}{Rule.GetRequireTypeString(kind)}招待客人");
        Cards.Show(items.Count, row =>
        {
            row.Object.Name = $"OwnedItemPrefab{(int)kind}{row.Index}";
            row.Cell<OwnedChildItem>().SetItemData(items[row.Index], row.Index);
        });
    }

    /// <summary>The cards slide out, and those of the next requirement in. They take no taps meanwhile.</summary>
    private IEnumerator ShowAniamte(PlayLevelData data)
    {
        SetAtRest(false);
        yield return ForEachCard(card => card.Hide());
        yield return Wait.Seconds(0.44f);

        if (data.OnOffer.Count == 0)
        {
            var panel = Part("Bottom");
            yield return panel.MoveYTo(-panel.Rect!.Height - 200, 0.3f).Relative().Ease(Ease.InQuad);
            panel.ActiveSelf = false;
        }
        else
        {
            WipeMask();
            yield return DealCards(data);
        }
    }

    /// <summary>
    /// The cards slide in, and take taps when they rest. Otherwise the second half of a double tap would choose one that has just appeared.
    /// </summary>
    private IEnumerator DealCards(PlayLevelData data)
    {
        SetAtRest(false);
        FillCards(data);
        Cards.Shown.ToList().ForEach(row => row.Get<OwnedChildItem>()!.Park());
        yield return ForEachCard(card => card.Show());
        yield return Wait.Seconds(OwnedChildItem.SlideInTime);
        SetAtRest(true);
    }

    /// <summary>Covers the list while it is filled again, and slides off it.</summary>
    private void WipeMask()
    {
        var mask = Part("GridViewBgMask");
        mask.ActiveSelf = true;
        mask.MoveYTo(-2000, 0.5f).From(Cards.Object.LocalPosition.Y).Ease(Ease.Linear);
    }

    private void SetAtRest(bool isAtRest) => Cards.Object.GetOrAdd<Group>().CatchesPointer = areCardsAtRest = isAtRest;

    private IEnumerator ForEachCard(Action<OwnedChildItem> move)
    {
        foreach (var row in Cards.Shown.OrderBy(row => row.Index).ToArray())
        {
            move(row.Get<OwnedChildItem>()!);
            yield return Wait.Seconds(CardPause);
        }
    }

    private void Fly(SelectItemAniamnteST choice)
    {
        if (!areCardsAtRest || stage == null || playLevelData?.OnOffer.ElementAtOrDefault(choice.index) is not { } item)
            return;

        // The list must not scroll the chosen card away before that has reported the choice.
        Cards.Object.GetOrAdd<Group>().CatchesPointer = false;
        int slot = playLevelData.selectOwnedInfo.process;
        var flight = playLevelData.selectOwnedInfo.FlightOf(slot)!;
        flight.SetParent(Object, keepPlace: false);
        flight.Position = choice.flyFromPosition;

        Vector3 start = choice.flyFromPosition, target = OnCanvas(slotPoints[slot]);
        var frame = World.Pictures.Load(catFrameSprite);
        flight.Get<SelectItemAnimate>()!.ShowAnimate(item.animateImage ?? frame, [start, start with { Y = target.Y }, target], frame);
    }
}
