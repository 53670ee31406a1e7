using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>A delivered order: what was asked for beside the photo of what came, the buyer's comment and the pay.</summary>
public sealed class TakeoutDetailUIForm : BaseDialog<TakeoutDetailUIFormMediator>
{
    public TakeoutOrderFace card { get; set; } = null!;

    public Image photo { get; set; } = null!;

    public Text score { get; set; } = null!;

    public Text buyer { get; set; } = null!;

    public Text comment { get; set; } = null!;

    public Button btn_ok { get; set; } = null!;
}

public sealed class TakeoutDetailUIFormMediator : BaseDialogMediator<TakeoutDetailUIForm>
{
    public override Dictionary<string, Type> ListCommand() => new() { [Define.Notify.Takeout_Finish] = typeof(TakeoutFinishCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.TakeoutDetail_InitData] = told => InitData((TakeoutOrderViewData)told.Body!),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        SendDisposableCommand<TakeoutDetailInitCommand>(data, Define.Notify.TakeoutDetail_InitData);
    }

    private void InitData(TakeoutOrderViewData order)
    {
        view.card.ShowDish(order, isEarned: true);
        view.photo.ShowPhoto(KVX.Rule.Takeout.PhotoOf(order.id), order.simpleImg);
        (view.buyer.Text, view.comment.Text, view.score.Text) = (order.buyer + "的留言", order.comment, $"{order.score}");
        if (order.status == TakeoutStatus.Finished)
        {
            view.btn_ok.Object.Need<Text>("label").Text = "确定";
            view.AddClickEvent(view.btn_ok, Dismiss);
            return;
        }
        view.score.Object.GetOrAdd<TextAni>().PlayAni(0, order.score, wait: 0.3f);
        view.AddClickEvent(view.btn_ok, Finish, SoundAudio3DEnum.Takeout_Over);

        void Finish()
        {
            SendCommand(Define.Notify.Takeout_Finish, order.id);
            Dismiss();
        }
    }
}
