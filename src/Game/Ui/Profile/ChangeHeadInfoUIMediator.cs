/*
 * Connects the player's card with the user's data. OnRegister wires the buttons and sends
 * ChangeHeadInfoCommand, which reads the user and answers with ChangeHeadInfo_Init. That
 * notification, like later ones about a new name or picture, ends in Show, which keeps the data in
 * G_Data and redraws the card.
 */
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The player's card: picture, name and number, and the ways to change them.</summary>
public sealed class ChangeHeadInfoUIMediator : BaseDialogMediator<ChangeHeadInfoUI>
{
    private static readonly HeadFit fit = new(Badge: (.7f, -35), Cat: (.7f, -20), Person: (1, -30));

    /// <summary>What the card shows.</summary>
    public ChangeHeadInfoViewData G_Data { get; private set; } = new("", "", "");

    private ChangeHeadInfoUI.ViewHolder Parts => view.viewHolder;

    /// <summary>
    /// The new nickname travels in the notification's Type, the other two values in its Body. Name
    /// and picture updates copy G_Data, so the remaining values stay.
    /// </summary>
    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.ChangeHeadInfo_Init] = told => Show((ChangeHeadInfoViewData)told.Body!),
        [ProConst.Notify.Notify_UpdateNickname] = told => Show(G_Data with { nickName = told.Type ?? "" }),
        [Define.Notify.SelectHeadInfo_Change] = told => Show(G_Data with { headId = (string)told.Body! }),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(Parts.btnCancel, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(Parts.btnCopy, () => CopyId(view.Object, G_Data.userId));
        // G_Data is read at the click, not at registration, so the dialogs get the values shown at
        // that moment.
        view.AddClickEvent(Parts.btnName, () => SendInstanceCommand<ShowDialogCommand>(
            Define.UIName.ChangeName, new ChangeNameInput(ChangeNameType.Player, G_Data.userId)), SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(Parts.btnChangeHead, () => SendInstanceCommand<ShowDialogCommand>(
            Define.UIName.SelectHead, G_Data.headId), SoundAudio3DEnum.Dialog_Open);
        SendDisposableCommand<ChangeHeadInfoCommand>();
    }

    private void Show(ChangeHeadInfoViewData card)
    {
        // Stored first, as the next partial update starts from it.
        G_Data = card;
        Parts.nameTxt.Text = card.nickName;
        Parts.idTxt.Text = card.userId;
        fit.Show(Parts.headImg, card.headId);
    }

    internal static void CopyId(SceneObject screen, string userId)
    {
        screen.World.Platform.Clipboard.Text = userId;
        ToastAnimTool2.ShowTip(screen, "已复制：" + userId, useDarkBg: false, delayDestroyTime: 2);
    }
}

/// <summary>Fills the player's card. Whoever has seen there that the name can be changed isn't reminded of it any more.</summary>
public sealed class ChangeHeadInfoCommand : LoggedCommand
{
    private static UserProxy User => ProxyCollection.userProxy;

    protected override void Run(INotification notification)
    {
        var user = User.data;
        SendNotification(Define.Notify.ChangeHeadInfo_Init, new ChangeHeadInfoViewData(user.headUrl, user.nickname, user.userId), "TypeUI");

        // The time is stamped and saved only if IsChangeName() is true; otherwise opening the card
        // writes nothing.
        if (CheckDot.IsChangeName())
        {
            user.changeNameTimestamp = Time.currentStamp;
            User.Save();
        }
    }
}
