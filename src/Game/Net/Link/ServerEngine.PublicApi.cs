public sealed partial class ServerEngine
{
    /// <summary>Connects while somebody waits for an answer, and parts when nobody does.</summary>
    [PublicAPI]
    public void HeartBeat()
    {
        if (!isStopped && peer != null)
            Drive(peer);

        isStopped = waiting.Count == 0;
        if (isStopped)
            peer?.Disconnect();
    }

    /// <summary>The peer has found its server, or lost it.</summary>
    [PublicAPI]
    public void OnStatusChanged(ServerPeerStatus status) => isconnect = status switch
    {
        ServerPeerStatus.Connected => true,
        ServerPeerStatus.Disconnected => false,
        _ => isconnect,
    };

    /// <summary>An answer of the server. One that comes too late finds nobody.</summary>
    [PublicAPI]
    public void OnOperationResponse(byte operation, short returnCode, string message, IReadOnlyDictionary<byte, object> parameters)
    {
        if (parameters.GetValueOrDefault(FORM_PORT_CLIENT_OPERATE_EXTRA_CODE) is not int number)
            return;

        Deliver(operation, number, new NetEntity.NetResult
        {
            result = (NetEntity.NetResultEnum)returnCode,
            message = message,
            jsonData = parameters.GetValueOrDefault(FORM_PORT_SERVER_DATA) as string,
        });
    }

    [PublicAPI]
    private void Drive(IServerPeer link)
    {
        if (isconnect)
        {
            connecting?.Stop();
            connecting = null;

            if (link.IsConnected)
                Dispatch();
        }
        else if (link.IsDisconnected)
        {
            WaitForConnection();
            link.Connect($"{SERVER}:{SERVER_PORT}", NAME);
        }

        link.Service();
    }
}
