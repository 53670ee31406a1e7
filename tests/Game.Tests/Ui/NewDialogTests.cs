/*
 * Opens, fills and closes a dialog that consists of a template, a view class and a mediator. A
 * command carries the dialog's name and data; once the view is open, the mediator has written the
 * data into it and tied its button to closing. The constructor loads the proxies and starts the UI
 * manager, which has to happen before the first command.
 */
using Dialog3D;
using Engine;
using KVX;
using QVFW;
using Zodizi;

namespace Game.Tests.Ui;

/// <summary>All that a new dialog takes: this template and the two classes below. It must do what the others do.</summary>
public sealed class NewDialogTests : IDisposable
{
    /// <summary>
    /// The script attribute names the view class. The amount attribute holds the path of the node
    /// for the property of that name, while btn_ok is matched by the node's own name.
    /// </summary>
    private const string Template = """
        <Node name="HarvestDialog" script="Game.Tests.Ui.HarvestDialog" at="stretch" amount="sum/Text">
          <Node name="sum" at="center" size="400 80"><Text name="Text" at="stretch"/></Node>
          <Button name="btn_ok" at="bottom" size="400 100"/>
        </Node>
        """;

    /// <summary>
    /// HarvestDialog opens under its file name without an entry in the table; SecondHarvest is led
    /// to the same template by the table.
    /// </summary>
    private readonly FormStage stage = new(
        ("Dialog/Prefabs/HarvestDialog.xml", Template),
        ("Dialog/Config/Prefab.json", FormStage.Table(("SecondHarvest", "Prefabs/HarvestDialog"))));

    public NewDialogTests()
    {
        SysConfig.NetOn = false;
        AudioMgr.GetInstance().SoundOn = false;
        ProxyCollection.userProxy.Load();
        ProxyCollection.playerProxy.Load();
        UIManager.GetInstance().InitUIManager("Davo3V");
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_new_dialog_opens_with_its_data_and_closes_as_all_do()
    {
        var closed = new List<object?>();
        // Messages of other kinds are noted as null, which OfType drops at the end, so the dialog
        // names remain in closing order.
        Broadcast.Register(message => closed.Add(message.what == DialogBroadcast.DialogClosed ? message.obj : null));
        var dialog = Open("HarvestDialog", 120);
        Assert.Equal("120", dialog.amount.Text);
        Open("SecondHarvest", 7);

        // The back key takes the dialog opened last, so the first one is still there to be closed
        // by its button.
        stage.PressBack();
        Assert.Equal(["HarvestDialog"], UIManager.GetInstance().GetAllForms());
        stage.Tap(dialog.btn_ok.Object);
        Assert.Equal(0, UIManager.GetInstance().ShowALLUIFormCount);
        Assert.Null(Facade.GetInstance().RetrieveMediator<HarvestDialogMediator>());
        Assert.Equal(["SecondHarvest", "HarvestDialog"], closed.OfType<string>());
    }

    /// <summary>
    /// Lets the opening run for 0.6 seconds before it asks for the form. The cast throws if the
    /// name leads to another kind of view.
    /// </summary>
    private HarvestDialog Open(string name, int coins)
    {
        Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(name, coins);
        stage.World.Advance(0.6);
        return (HarvestDialog)UIManager.GetInstance().GetForm(name)!;
    }
}

public sealed class HarvestDialog : BaseDialog<HarvestDialogMediator>
{
    public Button btn_ok { get; set; } = null!;

    public Text amount { get; set; } = null!;
}

public sealed class HarvestDialogMediator : BaseDialogMediator<HarvestDialog>
{
    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        // Whatever the data is, it is shown as text: 120 reads 120, and null would leave the text
        // empty.
        view.amount.Text = $"{data}";
        view.AddClickEvent(view.btn_ok, Dismiss);
    }
}
