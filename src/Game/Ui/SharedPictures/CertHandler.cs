using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace RareviZudiriMatchScene;

/// <summary>Accepts the certificate of a picture server exactly when the platform does: a trusted chain, made out to this host.</summary>
[PublicAPI]
public class CertHandler(string host)
{
    public virtual bool ValidateCertificate(byte[] certificateData)
    {
        try
        {
            using var certificate = X509CertificateLoader.LoadCertificate(certificateData);
            using var chain = new X509Chain();
            return chain.Build(certificate) && certificate.MatchesHostname(host);
        }
        catch (CryptographicException)
        {
            return false;
        }
    }
}
