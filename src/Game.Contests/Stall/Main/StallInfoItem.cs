using System.Collections;
using System.Numerics;
using Dialog3D;
using Engine;
using LevelScene;
using QVFW;

namespace StallMatchScene;

/// <summary>A floor of the tower. The lower two of those in sight are the player's and the next one; the others are closed.</summary>
public sealed class StallInfoItem : Component
{
    private const float LockTime = 1;

    /// <summary>The pictures of odd and of even floors.</summary>
    public string[] itemBgSprites { get; set; } = [];

    /// <param name="row">Counted from the lowest one of the tower's view.</param>
    /// <param name="isClimbing">Whether the tower sinks by a floor: then one floor closes, and another one opens.</param>
    public void SetItemData(StallInfo floor, int row, bool isClimbing)
    {
        // Below the first floor lies the street, and above the last one the sky.
        Object.Show("Ground", floor.level == 0 && row < 2);
        Object.Show("Body", floor.level > 0);
        Object.Show("Roof", floor.level == 0 && row > 3);
        if (floor.level < 1) return;
        Object.Part("Body").Get<Image>()!.Source = itemBgSprites[(floor.level + 1) % 2];
        Object.Write("IndexText", $"第{floor.level}层");
        Object.Show("Income", floor.income > 0);
        Object.Write("IncomeText", $"{MoneyCostOutput.ToText(floor.income)}/h");
        Object.Show("Lights", IsInPlay(row));
        foreach (var (index, cell) in Object.GetAllBelow<PlayerChildItem>().Index())
        {
            var stall = floor.stallPlayerInfoList.ElementAtOrDefault(index);
            cell.Object.ActiveSelf = stall != null;
            if (stall != null) cell.SetItemData(stall, index);
        }
        // The tower knows the rivals of the floors in play only, so nobody else can be looked at.
        Object.Part("Stalls").GetOrAdd<Group>().CatchesPointer = IsInPlay(row);
        ShowLock(row, isClimbing);
    }

    private static bool IsInPlay(int row) => row is 2 or 3;

    private void ShowLock(int row, bool isClimbing)
    {
        var veil = Object.Part("Lock").GetOrAdd<Group>();
        float rest = IsInPlay(row) ? 0 : 1;
        bool isChanging = isClimbing && row is 1 or 3;
        veil.Object.StopTweens();
        veil.Alpha = isChanging ? 1 - rest : rest;
        if (isChanging) veil.Object.FadeTo(rest, LockTime);
    }
}

/// <summary>A stall of the tower, with the head and the score of who holds it.</summary>
public sealed class PlayerChildItem : GridListViewChildItem
{
    private PlayerMatchInfo playerMatchInfo = new();
    private Vector2 headPlace;
    private bool isSelf;

    /// <summary>The stands of odd and of even floors, and the dishes on them, from left to right.</summary>
    public string[] DeskSprites1 { get; set; } = [];

    public string[] DeskSprites2 { get; set; } = [];

    public string[] DeskFoodSprites { get; set; } = [];

    /// <summary>The plates of incomes on even and on odd floors.</summary>
    public string[] IncomeSpriteBgSprites { get; set; } = [];

    private SceneObject Head => Object.Part("Head");

    public void SetItemData(StallPlayerInfo stall, int index)
    {
        mItemDataIndex = index;
        isSelf = stall.isSelf;
        playerMatchInfo = new PlayerMatchInfo { level = stall.level, index = stall.index };
        var head = Head;
        head.StopTweens();
        head.Rect!.Offset = headPlace;
        head.Write("ScoreText", $"{stall.score}");
        head.Part("Viewport/Image").Get<PlayerHeadImage>()!.SetItemData(stall);
        Object.Part("Desk").Get<Image>()!.Source = (stall.level % 2 == 0 ? DeskSprites1 : DeskSprites2)[index];
        Object.Part("DeskFood").Get<Image>()!.Source = DeskFoodSprites[index];
        Object.Show("user", isSelf);
        Object.Show("player", !isSelf);
        if (isSelf)
        {
            head.MoveLocalTo(new Vector3(0, 10, 0), 1).Relative().After(0.2f).Ease(Ease.InOutQuad).Loop(mode: LoopMode.PingPong);
        }
        else
        {
            Object.Write("player/IncomeText", MoneyCostOutput.ToText(stall.income));
            Object.Part("player/Plate").Get<Image>()!.Source = IncomeSpriteBgSprites[stall.level % 2];
        }
    }

    public void OnClicked() => OnItemSelected();

    /// <summary>Puts the head back on its stand.</summary>
    public IEnumerator DelayResetPosition()
    {
        yield return Wait.Seconds(0.1f);
        Head.Rect!.Offset = headPlace;
    }

    public override void OnItemSelected() =>
        SendMessage(Gloabal.ProConst.MessageType.MESSAGE_Select, ProConst.MessageName.MESSAGE_StallMatch, playerMatchInfo);

    protected override void InitForm()
    {
        headPlace = Head.Rect!.Offset;
        Init(true, SoundAudio3DEnum.System_ClickSound);
        ReceiveMessage(ProConst.MessageType.MESSAGE_Fail, OnFail);
        ReceiveMessage(ProConst.MessageType.MESSAGE_Win, OnWin);
    }

    protected override void UnInitForm()
    {
        RemoveMessage(ProConst.MessageType.MESSAGE_Fail, OnFail);
        RemoveMessage(ProConst.MessageType.MESSAGE_Win, OnWin);
    }

    /// <summary>Hands the head of the beaten rival to the player's own stall.</summary>
    private void OnFail(KeyValuesUpdate message)
    {
        if (message.Values is PlayerMatchInfo beaten && (beaten.level, beaten.index) == (playerMatchInfo.level, playerMatchInfo.index))
        {
            SendMessage(ProConst.MessageType.MESSAGE_Win, "", Head);
        }
    }

    private void OnWin(KeyValuesUpdate message)
    {
        if (!isSelf || message.Values is not SceneObject { Active: true } rival) return;
        isSelf = false;
        Object.GetOrAdd<StallMatchAni>().Play(Head, rival);
    }
}

/// <summary>A head in its round frame.</summary>
public sealed class PlayerHeadImage : Component
{
    /// <summary>The scales and heights of heads are meant for pictures so many times as large as ours.</summary>
    private const int Magnified = 4;

    public void SetItemData(StallPlayerInfo player) => SetItemData(player.headImage, player.headImageScale, player.headImageOffsetY);

    public void SetItemData(Picture? head, float scale, float y)
    {
        var image = Get<Image>()!;
        var rect = Object.Rect!;
        image.Picture = head;
        if (head != null) rect.SetSize(new Vector2(head.Width, head.Height) * Magnified);
        Object.LocalScale = new Vector3(scale);
        rect.Offset = new Vector2(0, y);
    }
}
