using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Dialog3D;

public sealed record ChangeHeadInfoViewData(string headId, string nickName, string userId);

/// <summary>The player's card: face, name and number, and the ways to change the first two.</summary>
public sealed class ChangeHeadInfoUI : BaseDialog<ChangeHeadInfoUIMediator>
{
    public Text nameTxt { get; set; } = null!;

    public Text idTxt { get; set; } = null!;

    public Button btnName { get; set; } = null!;

    public Button btnCopy { get; set; } = null!;

    public Image headImg { get; set; } = null!;

    public Button btnChangeHead { get; set; } = null!;

    public Button btnCancel { get; set; } = null!;
}

public sealed class ChangeHeadInfoUIMediator : BaseDialogMediator<ChangeHeadInfoUI>
{
    private ChangeHeadInfoViewData shown = new("", "", "");

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.ChangeHeadInfo_Init] = told => Show((ChangeHeadInfoViewData)told.Body!),
        [ProConst.Notify.Notify_UpdateNickname] = told => Show(shown with { nickName = told.Type ?? "" }),
        [Define.Notify.SelectHeadInfo_Change] = told => Show(shown with { headId = (string)told.Body! }),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.btnCancel, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.btnCopy, () => CopyId(view.Object, shown.userId));
        view.AddClickEvent(view.btnName, () => SendInstanceCommand<ShowDialogCommand>(
            Define.UIName.ChangeName, new ChangeNameInput(ChangeNameType.Player, shown.userId)), SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.btnChangeHead, () => SendInstanceCommand<ShowDialogCommand>(
            Define.UIName.SelectHead, shown.headId), SoundAudio3DEnum.Dialog_Open);
        SendDisposableCommand<ChangeHeadInfoCommand>();
    }

    private void Show(ChangeHeadInfoViewData card)
    {
        shown = card;
        (view.nameTxt.Text, view.idTxt.Text) = (card.nickName, card.userId);
        view.headImg.Picture = Rule.LoadHeadSpriteById(card.headId);
    }

    internal static void CopyId(SceneObject screen, string userId)
    {
        screen.World.Platform.Clipboard.Text = userId;
        ToastAnimTool2.ShowTip(screen, "已复制：" + userId, useDarkBg: false, delayDestroyTime: 2);
    }
}

/// <summary>Fills the player's card. Who has seen there that the name can be changed is not asked for one any more.</summary>
public sealed class ChangeHeadInfoCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog(nameof(ChangeHeadInfoCommand), DebugLevel.Info, GetType());
        var user = ProxyCollection.userProxy.data!;
        SendNotification(Define.Notify.ChangeHeadInfo_Init, new ChangeHeadInfoViewData(user.headUrl, user.nickname, user.userId), "TypeUI");
        if (CheckDot.IsChangeName())
        {
            user.changeNameTimestamp = Time.currentStamp;
            ProxyCollection.userProxy.Save();
        }
    }
}
