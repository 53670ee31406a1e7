using QVFW;

namespace Dialog3D;

/// <summary>Sends the result of a payment as a notification.</summary>
public class PayProxy : FileDataProxy<PayData>
{
    private const string Result = "Payment_RMB_Result";

    public PayProxy() : base("data/pay.json") => Load();

    public void PaySuccess() => SendNotification(Result, PaymentResult.Success);

    public void PayFailure(string message) => SendNotification(Result, PaymentResult.Error, message);

    /// <summary>Passes on the code, and not the message.</summary>
    public void PayFailure(int code, string message) => SendNotification(Result, PaymentResult.Failure, code.ToString());

    public void PayNetFailure(int netErrorCode) => SendNotification(Result, PaymentResult.NetError, netErrorCode.ToString());
}
