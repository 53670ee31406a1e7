using Engine;
using QVFW;

namespace LoginScene;

/// <summary>The first thing a player sees: the name of the cafe, the agreements and the way in.</summary>
public sealed class LoginUIForm : BaseUIForm
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void InitForm() => viewHolder = new ViewHolder(Object);

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator<LoginUIFormMediator>(this);

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator<LoginUIFormMediator>();

    protected override void InitDataAndSetComponentState() => GlobalAudioManager.Instance.PlayMusic();

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly SceneObject userTrans = form.Need("user");
        public readonly Text userIdText = form.Need<Text>("user/id");
        public readonly Button btnUserId = form.Need<Button>("user/btn_userid");
        public readonly SceneObject deviceTrans = form.Need("device");
        public readonly Text deviceIdText = form.Need<Text>("device/id");
        public readonly SceneObject btnDeviceId = form.Need("device/btn_deviceid");
        public readonly SceneObject btnContactService = form.Need("ContactServiceButton");
        public readonly SceneObject btnLogo = form.Need("logo/btn_logo");
        public readonly SceneObject normal = form.Need("Bottom/loginPanel/Normal");
        public readonly SceneObject btnGuestLogin = form.Need("Bottom/loginPanel/Normal/btn_guest");
        public readonly SceneObject btnWXLogin = form.Need("Bottom/loginPanel/Normal/btn_wx");
        public readonly SceneObject btnQQLogin = form.Need("Bottom/loginPanel/Normal/btn_qq");
        public readonly SceneObject startLogin = form.Need("Bottom/loginPanel/StartGameButton");
        public readonly SceneObject channelLogin = form.Need("Bottom/loginPanel/ChannelStartGameButton");
        public readonly SceneObject agreementPanel = form.Need("Bottom/agreementPanel");
        public readonly SceneObject checkBox = form.Need("Bottom/agreementPanel/checkbutton");
        public readonly SceneObject checkHand = form.Need("Bottom/agreementPanel/checkbutton/awaited");
        public readonly SceneObject checkIcon = form.Need("Bottom/agreementPanel/checkbutton/check");
        public readonly SceneObject checkWords = form.Need("Bottom/agreementPanel/agree");
        public readonly SceneObject btnLink1 = form.Need("Bottom/agreementPanel/yonghu");
        public readonly SceneObject btnLink2 = form.Need("Bottom/agreementPanel/yinsi");
        public readonly SceneObject informationPanel = form.Need("Bottom/Information");
        public readonly Text label1 = form.Need<Text>("Bottom/Information/label1");
        public readonly Text label2 = form.Need<Text>("Bottom/Information/label2");
        public readonly Text label3 = form.Need<Text>("Bottom/Information/label3");
        public readonly Text label4 = form.Need<Text>("Bottom/Information/label4");
        public readonly SceneObject age = form.Need("Bottom/Information/age");
    }
}
