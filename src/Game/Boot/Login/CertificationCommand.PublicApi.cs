namespace LoginScene;

public sealed partial class CertificationCommand
{
    /// <summary>Has the server check the name and the card number. The login itself only checks how they are written.</summary>
    [PublicAPI]
    public void NetVerify(string name, string cardId) =>
        Papers.Verify(name, cardId, CloseCertificationUIForm, ShowTip);
}
