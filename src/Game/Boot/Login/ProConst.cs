namespace LoginScene;

/// <summary>The names of the login scene's forms and messages.</summary>
public static class ProConst
{
    public static class UIForm
    {
        public const string LOGIN_FROMS = "LoginUIForm";
        public const string CERTIFICATIONUI_FROMS = "CertificationUIForm";
        public const string Loading_Form = LoadingScene.ProConst.UIForm.Loading_Form;
        public const string Splash_Form = "SplashUIForm";
    }

    public static class Notify
    {
        public const string COMMAND_Login = "Login";
        public const string COMMAND_ShowLogin = "ShowLogin";
        public const string COMMAND_SyncLogin = "SyncLogin";
        public const string COMMAND_MainCertification = "MainCertification";
        public const string COMMAND_ShowLoading = "ShowLoading";
    }

    public static class NotifyType
    {
        public const string COMMAND_LoginRequest = "LoginRequest";
        public const string COMMAND_CheckLoginRequest = "CheckLoginRequest";
        public const string COMMAND_CertificationRequest = "CertificationRequest";
        public const string COMMAND_CertificationMainRequest = "CertificationMainRequest";
        public const string COMMAND_CheckCertificationRequest = "CheckCertificationRequest";
        public const string COMMAND_LoginRespond = "LoginRespond";
        public const string COMMAND_WechatLoginRespond = "WechatLoginRespond";
        public const string COMMAND_CheckLoginRespond = "CheckLoginRespond";
        public const string COMMAND_CertificationRespond = "CertificationRespond";
        public const string COMMAND_CheckCertificationRespond = "CheckCertificationRespond";
        public const string COMMAND_CloseCertificationRequest = "CloseCertificationRequest";
        public const string COMMAND_ShowGongGao = "ShowGongGao";
        public const string COMMAND_ShowSplashUI = "ShowSplashUI";
    }
}
