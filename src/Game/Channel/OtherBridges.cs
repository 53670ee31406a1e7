using Engine;

namespace ChannelIF;

/// <summary>Kept for channels that have a support desk of their own. None does.</summary>
[PublicAPI]
public sealed class SupportIF : Component;

/// <summary>An earlier way to the publisher's statistics, which now go through <see cref="LoginIF"/>.</summary>
[PublicAPI]
public sealed class VelmoraIF : Component
{
    public void SetAppLogHeader(string strJson) { }

    public void SendVelmoraLogEvent(string eventName, string jsonData) { }
}
