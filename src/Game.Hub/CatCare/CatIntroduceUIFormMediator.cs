/*
 * Shows a cat's card in two steps: OnRegister wires the close button and sends IntroduceCommand
 * with the opening data, and Fill writes the card when CatIntroduce_InitData brings a
 * CatDetailViewData.
 */
using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>A card with a cat's figure, name and story.</summary>
public sealed class CatIntroduceUIForm : BaseDialog<CatIntroduceUIFormMediator>
{
    public Text title { get; set; } = null!;

    public Text Introduce { get; set; } = null!;

    public Image img { get; set; } = null!;

    public Button closeButton { get; set; } = null!;
}

/// <summary>Tells about a cat: its figure, name and story.</summary>
public sealed class CatIntroduceUIFormMediator : BaseDialogMediator<CatIntroduceUIForm>
{
    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.CatIntroduce_InitData] = told => Fill((CatDetailViewData)told.Body!),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        SendDisposableCommand<IntroduceCommand>(data, Define.Notify.CatIntroduce_InitData);
    }

    /// <summary>
    /// The close button comes through here too, so the detail dialog is told to show its highlight
    /// before the card goes.
    /// </summary>
    public override void Dismiss()
    {
        KVX.MessageCenter.SendMessage<CatDetailUIFormMediator>(CatDetailUIFormMediator.MsgKey.ShowHighLight);
        base.Dismiss();
    }

    private void Fill(CatDetailViewData cat)
    {
        view.title.Text = cat.name;
        view.Introduce.Text = cat.description;
        // The figure is looked up by the cat's id, while the texts come ready in the data.
        view.img.Picture = CatRows.WholeFigure(cat.id);
    }
}
