using System.Numerics;
using Engine;
using MiniGames;
using QVFW;
using static HrdCatScene.ProConst.MessageName;

namespace HrdCatScene;

/// <summary>The sliding block puzzle: a room full of furniture, out of which the cat must be brought through the door.</summary>
public sealed class HrdCatGameUIForm : GameForm
{
    public readonly List<Kuai> kuaiList = [];

    public Action? CloseAction;

    private SlideGrid grid = new();
    private SceneObject board = null!;
    private Countdown countdown = null!;

    private Kuai? held;
    private Vector2 finger;

    /// <summary>How far the held block has followed the finger, which may be ahead of it.</summary>
    private Vector2 followed;

    private static HrdCatDataProxy dataProxy => HrdCatDataProxy.Current;

    public static int GetMeshCount(Kuai block) => block.Place.Length;

    public void StartSene(int level)
    {
        dataProxy.HrdCat_Data.playTime = 0;
        dataProxy.HrdCat_Data.isLevelFinish = false;
        dataProxy.switchOpen = false;
        ResetScene();
        Object.Need<Text>("Level").Text = $"第{level}关";

        if (Utils.Instance.ReadHRDLevelData(level) is not { } start)
        {
            countdown.Stop();
            SmallGameMgr.Instance.GiveUp("没找到关卡数据guan:" + level);
            return;
        }

        grid = start;
        PlacePlants();
        kuaiList.AddRange(grid.FindBlocks().Select(place => new Kuai(place, board)));
        StartCd();
    }

    public void StartCd() => countdown.StartCd();

    public void ResetScene()
    {
        while (board.Children is [.., var last])
            last.DestroyNow();

        kuaiList.Clear();
        held = null;
    }

    /// <summary>Shortens an offset so that the block goes at most to the next free cell. False when it can't move that way.</summary>
    public bool CanMove(Kuai block, ref Vector2 offset)
    {
        Engine.Log.Debug($"x:{block.Place.X} y:{block.Place.Y}");
        float wanted = Vector2.Dot(offset, block.Axis);
        int way = wanted < 0 ? -1 : 1;

        // A block may stand between two cells. Up to its own one it always has room.
        float toOwnCell = way * Vector2.Dot(block.CellPosition - block.GetKuaiPosition, block.Axis);
        bool isNextFree = grid.IsFree(block.Place.Cell(way < 0 ? -1 : GetMeshCount(block)));
        float room = isNextFree ? Utils.cellSize + toOwnCell : toOwnCell;
        if (room <= 0)
            return false;

        // The log's mark for a block that only goes back right, onto its own cell.
        if (!isNextFree && way > 0 && block.GetDirction == Dirction.Horizontal)
            Engine.Log.Debug("888");

        offset += block.Axis * ((way * MathF.Min(MathF.Abs(wanted), room)) - wanted);
        return true;
    }

    public void updataMap(Kuai block) => grid.Put(block.Place);

    /// <summary>Snaps a released block to its cell, and wins the level if it is the cat on the goal.</summary>
    public void springback(Kuai block)
    {
        block.Snap();
        if (!block.Place.IsHome || dataProxy.HrdCat_Data.isLevelFinish)
            return;

        dataProxy.switchOpen = dataProxy.HrdCat_Data.isSucess = true;
        block.WalkOut();
        HrdCatAudioMgr.Instance.PlayMusic(MusicType.OpenDoor);
        Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ShowFinish);
        Engine.Log.Info("开关开启");
    }

    /// <summary>Puts the held block down, on the cell that is nearest to it.</summary>
    public void onTouchesEnd()
    {
        // A flick ends before the block has caught up with it.
        int steps = SlideGrid.Rows;
        while (steps > 0 && Follow())
            steps--;
        if (held is not { } block)
            return;

        held = null;
        block.ShowTouchesEnd();
        springback(block);
    }

    protected override void InitForm()
    {
        base.InitForm();
        board = Object.Need("Scene");
        countdown = Object.Need<Countdown>("clock/cdTime");
        MessageCenter.AddMsgListener(ProConst.MessageType.MESSAGE_Touches, OnHandleTouchesInfo);
        HrdCatAudioMgr.Instance.PlayMusic(MusicType.Bg);
    }

    protected override void UnInitForm()
    {
        base.UnInitForm();
        MessageCenter.RemoveMsgListener(ProConst.MessageType.MESSAGE_Touches, OnHandleTouchesInfo);
    }

    protected override void RegisterComponent()
    {
        OnClick("BtnClose", Back);
        OnClick("BtnHelp", () => ShowHelp(pause: Halt));
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new HrdCatGameMediator(this));

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(HrdCatGameMediator.NAME);

    protected override void Back() => CloseAction?.Invoke();

    protected override bool RunsByItself => dataProxy is { bPause: false, HrdCat_Data.isLevelFinish: false };

    protected override void Halt(bool halts) => dataProxy.bPause = halts;

    protected override void Tick() => Follow();

    /// <summary>Moves the held block towards the finger, by one cell at most.</summary>
    private bool Follow()
    {
        var offset = finger - followed;
        if (held == null || offset.LengthSquared() < 0.01f || !CanMove(held, ref offset))
            return false;

        // A step too small to be made waits until more has come together, or a slow finger would leave its block behind.
        var before = held.Place;
        if (!held.Move(offset))
            return false;

        if (held.Place != before)
            updataMap(held);

        followed += offset;
        return true;
    }

    private void OnHandleTouchesInfo(KeyValuesUpdate message)
    {
        switch (message.Key, message.Values)
        {
            case (MESSAGE_onTouchesBegan, TouchInfo touch):
                onTouchesBegan(touch);
                break;
            case (MESSAGE_onTouchesMoved, TouchInfo touch):
                onTouchesMoved(touch);
                break;
            case (MESSAGE_onTouchesEnd, _):
                onTouchesEnd();
                break;
        }
    }

    private void onTouchesBegan(TouchInfo touch)
    {
        followed = finger = touch.position;
        held = kuaiList.Find(block => block.ID == touch.kuaiID);
        held?.ShowTouchesBegan();
        HrdCatAudioMgr.Instance.PlayMusic(MusicType.Slide);
    }

    private void onTouchesMoved(TouchInfo touch)
    {
        if (touch.kuaiID == held?.ID)
            finger = touch.position;
    }

    /// <summary>Shows the fixed obstacles inside the room.</summary>
    private void PlacePlants()
    {
        for (int y = 1; y <= SlideGrid.RoomSide; y++)
        {
            for (int x = 1; x <= SlideGrid.RoomSide; x++)
            {
                if (!grid.IsFixed(x, y))
                    continue;

                World.Templates.Make("HrdCatScene/Prefabs/plant", board).Rect!.Offset = Utils.MeshPos2LocalPos(x, y);
            }
        }
    }
}

public sealed class HrdCatGameMediator(HrdCatGameUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = nameof(HrdCatGameMediator);

    public override string[] ListNotificationInterests() => [ProConst.Notify.COMMAND_ShowMain];

    public override void HandleNotification(INotification notification) => form.StartSene((int)notification.Body!);

    public override void OnRegister() => form.CloseAction = () =>
    {
        HrdCatDataProxy.Current.bPause = true;
        GameForm.AskToLeave(() => HrdCatDataProxy.Current.bPause = false);
    };
}
