namespace ChannelIF;

/// <summary>Receives the results of the channel's payments.</summary>
public interface IPaymentListener
{
    void OnWechatPayResp(string? code);

    void OnAliPayResp(string? code);

    void OnIAPayResp(string args);
}
