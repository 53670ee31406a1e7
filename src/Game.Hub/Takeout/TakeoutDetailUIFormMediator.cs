using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>An order that has arrived: the dish, and what its buyer says.</summary>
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
        view.buyer.Text = order.buyer + "的留言";
        view.comment.Text = order.comment;
        view.score.Text = $"{order.score}";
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
