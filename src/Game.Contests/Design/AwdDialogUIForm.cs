/*
 * The mediator opens the view on COMMAND_ShowAwdDialog, passing the note's body to ShowView, and
 * closes the form on COMMAND_GetJoinRwdDialog. ShowView fills the prize cells and starts the
 * countdown that Tick writes out. Both buttons only close the form; no prize is granted here.
 */
using QVFW;
using static LevelScene.TemplateParts;
using static RareviZudiriMatchScene.ProConst.Notify;

namespace RareviZudiriMatchScene;

/// <summary>Shows the prize for taking part, which the player has already, and when the votes begin.</summary>
public sealed class AwdDialogUIForm : PageForm
{
    private DesignMatch? designMatch;
    private Countdown? untilVote;

    public void ShowView(DesignMatch? match)
    {
        designMatch = match;
        // A note whose body is no DesignMatch also ends up here as null; the cells stay as they
        // are and Tick writes nothing.
        if (match == null)
            return;

        // Set before the check for goods, as Tick needs it whenever designMatch isn't null, even
        // without a readable prize.
        untilVote = new Countdown(KVX.Rule.Time.current, match.vtEndTime);
        var goods = Prizes.Read(match.joinedPrize, ProxyCollection.playerProxy.Player_DataArchive?.shopLevel ?? 1);
        if (goods.Count == 0)
            return;

        var cells = Part("awdgrid").Children;
        for (int k = 0; k < cells.Count; k++)
        {
            // With 2 goods and 4 cells, cells 0 and 1 are filled and 2 and 3 hidden; goods beyond
            // the last cell aren't shown.
            cells[k].ActiveSelf = k < goods.Count;
            if (k >= goods.Count)
                continue;

            cells[k].Paint("icon", Gloabal.Rule.LoadGoodsSpriteById(goods[k].type, goods[k].id));
            cells[k].Write("num", "x" + Dialog3D.MoneyCostOutput.ToText(goods[k].num));
        }
    }

    public void Confirm() => CloseUIForm();

    protected override void InitForm()
    {
        StandAsPage();
        Own(new AwdDialogUIFormMediator(this));
    }

    protected override void RegisterComponent()
    {
        OnClick("Btnclose", ClickSound, Confirm);
        OnClick("BtnOK", ClickSound, Confirm);
    }

    protected override void Tick()
    {
        if (designMatch != null && untilVote!.HasMoved())
            Object.Write("Timer", "距离投票：" + untilVote.Text);
    }
}

public sealed class AwdDialogUIFormMediator(AwdDialogUIForm form) : DesignMediator<AwdDialogUIForm>(NAME, form)
{
    public new const string NAME = nameof(AwdDialogUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_ShowAwdDialog] = note => Form.ShowView(note.Body as DesignMatch),
        [COMMAND_GetJoinRwdDialog] = _ => Form.CloseUIForm(),
    };
}
