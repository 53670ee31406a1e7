using System.Globalization;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>A mail with what is attached to it.</summary>
public sealed class MailDetailUIFormMediator : BaseDialogMediator<MailDetailUIForm>
{
    private const int GoodsInLine = 5;

    /// <summary>So many lines of goods are seen at once. The letter that waits after a long absence may hold as many.</summary>
    private const int MostLines = 3;

    private const float LineHeight = 148;

    private readonly MailRewardScrollAdapter rewards = new();
    private MailDetailViewData viewData = new();

    private MailDetailUIForm.ViewHoder Parts => view.viewHolder;

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.Mail_GetReward] = typeof(MailGetRewardCommand),
        [Define.Notify.Mail_Read] = typeof(MailReadCommand),
        [Define.Notify.Mail_Delete] = typeof(MailDeleteCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Mail_Detail] = told => Show((MailDetailViewData)told.Body!),
        [Define.Notify.Mail_GetReward] = told => CloseIfShown((MailDetailViewData)told.Body!),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddGridAdapter(Parts.rewardPanel.Need("Grid"), rewards);
        view.AddClickEvent(Parts.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(Parts.btn_claim, Claim);
        view.AddClickEvent(Parts.btn_ok, Read);
        view.AddClickEvent(Parts.btn_delete, Delete);
        SendDisposableCommand<MailDetailCommand>(data, Define.Notify.Mail_Detail);
    }

    private void Show(MailDetailViewData mail)
    {
        viewData = mail;
        rewards.dataList = mail.list;
        Parts.subject.Text = ServerTexts.OneLine(mail.title, 20);
        Parts.body.Text = mail.noticeContent;
        Parts.time.Text = mail.time.Length > 0
            ? TimeUtil.GetTime(mail.time).ToString("yyyy.MM.dd HH:mm", CultureInfo.InvariantCulture)
            : "";
        Parts.until.Text = mail.UntilText.Length > 0 ? $"礼物留到{mail.UntilText}" : "";

        bool hasGoods = mail.type == EmailType.Reward;
        Parts.rewardPanel.ActiveSelf = hasGoods;
        if (hasGoods)
        {
            MakeRoomFor(mail.list.Count);
            rewards.NotifyDataChanged();
        }
        else
        {
            Parts.paper.Rect!.SetHeight(Parts.paper.Rect.Height + Parts.rewardPanel.Rect!.Height);
        }

        Parts.btn_delete.Object.ActiveSelf = mail.isGet;
        Parts.btn_claim.Object.ActiveSelf = !mail.isGet && hasGoods;
        Parts.btn_ok.Object.ActiveSelf = !mail.isGet && !hasGoods;
        Parts.closeButton.Object.ActiveSelf = mail.isGet || hasGoods;
    }

    /// <summary>The card grows with the lines of goods. The letter that brings most is also the longest one.</summary>
    private void MakeRoomFor(int goods)
    {
        int lines = Math.Clamp((goods + GoodsInLine - 1) / GoodsInLine, 1, MostLines);
        float more = (lines - 1) * LineHeight;
        foreach (var part in (SceneObject[])[Parts.card, Parts.rewardPanel])
            part.Rect!.SetHeight(part.Rect.Height + more);
    }

    private void Claim()
    {
        if (viewData.singleUserId.Length == 0)
        {
            SendCommand(Define.Notify.Mail_GetReward, viewData);
            return;
        }

        if (!SysConfig.NetOn)
        {
            ShowFailure();
            return;
        }

        var claimed = viewData;
        ResqusetTool.Instance.RequestEmailSingleOwnedReward(claimed.id, (isSuccess, _) =>
        {
            // For the server the mail is paid now. So the player gets the goods even if the dialog has been closed.
            if (isSuccess)
                SendDisposableCommand<MailGetRewardCommand>(claimed);
            else
                ShowFailure();
        });

        static void ShowFailure() => ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
    }

    /// <summary>The server may confirm a claim only when the player has gone on to another mail, which then stays open.</summary>
    private void CloseIfShown(MailDetailViewData claimed)
    {
        if (claimed.id == viewData.id)
            Dismiss();
    }

    private void Read()
    {
        SendCommand(Define.Notify.Mail_Read, viewData);
        Dismiss();
    }

    private void Delete()
    {
        SendCommand(Define.Notify.Mail_Delete, viewData);
        Dismiss();
    }
}

public sealed class MailRewardScrollAdapter : Adapter<MailRewardViewData>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var goods = dataList![position];
        var cell = itemView.Holder<ViewHolder>();
        cell.img.Picture = goods.sprite;
        cell.num.Text = MoneyCostOutput.ToText(goods.count);
        return itemView;
    }

    public sealed class ViewHolder : Component
    {
        public Image img { get; set; } = null!;

        public Text num { get; set; } = null!;
    }
}
