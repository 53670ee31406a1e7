/// <summary>
/// Keys of mediators and of the regions that hold their commands and proxies: a name, then the serial if there is one.
/// </summary>
internal static class MediatorKey
{
    private const int SerialLength = 13;
    private static long lastSerial;

    /// <summary>The time in milliseconds, moved on where two mediators share one, so that both get a key.</summary>
    public static string NextSerial()
    {
        lastSerial = Math.Max(lastSerial + 1, KVX.TimeUtil.GetMilliTimeStampNow());
        return lastSerial.ToString("D" + SerialLength);
    }

    public static string Of(IMediator mediator) => mediator.MediatorName + mediator.SerializationID;

    public static string RegionOf(IMediator mediator) => mediator.GetType().FullName + mediator.SerializationID;

    /// <summary>Whether a key is the name, alone or with a serial; "MainView2..." is none of "MainView".</summary>
    public static bool Matches(string key, string name) =>
        key.StartsWith(name, StringComparison.Ordinal)
        && (key.Length == name.Length
            || (key.Length == name.Length + SerialLength && !key.AsSpan(name.Length).ContainsAnyExceptInRange('0', '9')));
}
