using Engine;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Exchanges a gift code for its goods.</summary>
public sealed class ExchangeGiftMediator : BaseDialogMediator<ExchangeGift>
{
    private const string NoServer = "现在连不上服务器，请稍后再试";

    private bool isAsking;

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.btn_redeem, Redeem);
        view.code.Submitted.Add(_ => Redeem());
    }

    private static string Explain(string refusal) => refusal switch
    {
        "error#error" => "没有这个礼包码，请检查一下",
        "error#chongfu" or "error#use" or "error#weiyi" => "这份礼包已经领取过啦",
        "error#times" => "这份礼包已经过期了",
        "error#gk" => "店铺等级还不够，升级后再来吧",
        "error#channels" => "这个礼包码不适用于当前渠道",
        "error#version" => "当前版本用不了这个礼包码，请先更新游戏",
        GiftCodes.Success => "礼包里的东西没能认出来，请先更新游戏再试",
        _ => NoServer,
    };

    private void Redeem()
    {
        if (isAsking)
            return;

        string code = view.code.Text.Trim();
        isAsking = code.Length > 0 && ResqusetTool.CanAsk;
        view.answer.Text = isAsking ? "正在兑换……"
            : code.Length == 0 ? "请先输入礼包码"
            : NoServer;
        if (!isAsking)
            return;

        var form = view;
        GiftCodes.Redeem(code, (answer, goods) =>
        {
            isAsking = false;
            if (goods.Count == 0)
            {
                form.Alive()?.answer.Text = Explain(answer);
                form.Alive()?.code.Focus();
                return;
            }

            if (form.Alive() != null)
                Dismiss();

            SendDisposableCommand<GetRewardDialogCommand>(goods);
        });
    }
}
