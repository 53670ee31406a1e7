using System.Numerics;
using Dialog3D;
using Engine;
using LevelScene;
using QVFW;

namespace StallMatchScene;

/// <summary>A stall of the tower, with the head and the score of whoever holds it.</summary>
public sealed partial class PlayerChildItem : GridListViewChildItem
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

    public override void OnItemSelected() =>
        SendMessage(Gloabal.ProConst.MessageType.MESSAGE_Select, ProConst.MessageName.MESSAGE_StallMatch, playerMatchInfo);

    protected override void InitForm()
    {
        headPlace = Head.Rect!.Offset;
        Init(regClickEvent: true, SoundAudio3DEnum.System_ClickSound);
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
            SendMessage(ProConst.MessageType.MESSAGE_Win, "", Head);
    }

    private void OnWin(KeyValuesUpdate message)
    {
        if (!isSelf || message.Values is not SceneObject { Active: true } rival)
            return;

        isSelf = false;
        Object.GetOrAdd<StallMatchAni>().Play(Head, rival);
    }
}
