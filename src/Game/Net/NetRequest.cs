using System.Net;
using System.Text;
using Engine;
using QVFW;

namespace KVX;

public enum NetRequestState
{
    Initial,
    Processing,
    Finished,
    Error,
    TimedOut,
}

public sealed record NetResponse(int StatusCode, byte[] Data)
{
    public bool IsSuccess => StatusCode is >= 200 and < 300;

    public string Text => Encoding.UTF8.GetString(Data);
}

/// <summary>
/// A request to a server, and the only way out of the game. It always ends, on the main thread and in a later tick: with a response,
/// or without one when the server can't be reached, takes too long, or networking is switched off.
/// </summary>
public sealed class NetRequest(HttpMethod method, string url, Action<NetResponse?>? done = null)
{
    /// <summary>What a request leads to may itself come some ticks later.</summary>
    private const int TicksToTell = 5;

    /// <summary>How many requests are under way, or being told of.</summary>
    private static readonly PerWorld<int> open = new(() => 0);

    public NetForm Form { get; init; } = new();

    public TimeSpan Timeout { get; init; } = NetSettings.Current.Timeout;

    public NetRequestState State { get; private set; }

    public NetResponse? Response { get; private set; }

    public bool IsOver => State > NetRequestState.Processing;

    /// <summary>
    /// Lets a routine wait for answers, but not for those that can't come any more. An answer is dropped when the player has changed, and
    /// lost on whoever fails over it.
    /// </summary>
    public static Wait UntilHeard(Func<bool> isHeard)
    {
        int quietTicks = 0;
        return Wait.Until(() =>
        {
            quietTicks = open.Value > 0 ? 0 : quietTicks + 1;
            return isHeard() || quietTicks > TicksToTell;
        });
    }

    public void AddField(string name, string value) => Form.Add(name, value);

    public NetRequest Send()
    {
        State = NetRequestState.Processing;
        open.Value++;
        var platform = World.Current.Platform;
        if (SysConfig.NetOn && platform.Network is { } network && Uri.TryCreate(url, UriKind.Absolute, out var address))
            platform.Workers.Run(() => _ = Exchange(network, address, platform.Workers.MainThread));
        else
            platform.Workers.MainThread.Post(() => End(NetRequestState.Error));

        return this;
    }

    private async Task Exchange(HttpMessageHandler network, Uri address, MainThreadQueue mainThread)
    {
        using var limit = new CancellationTokenSource(Timeout);
        var state = NetRequestState.Error;
        var response = default(NetResponse);
        try
        {
            using var invoker = new HttpMessageInvoker(network, disposeHandler: false);
            using var message = new HttpRequestMessage(method, address) { Content = Form.ToBody() };
            if (Form.HasFiles)
                message.Headers.TransferEncodingChunked = true;

            using var answer = await invoker.SendAsync(message, limit.Token).ConfigureAwait(false);
            byte[] data = await answer.Content.ReadAsByteArrayAsync(limit.Token).ConfigureAwait(false);
            state = NetRequestState.Finished;
            response = new NetResponse((int)answer.StatusCode, data);
        }
        catch (OperationCanceledException)
        {
            state = NetRequestState.TimedOut;
        }
        catch (Exception failure) when (failure is HttpRequestException or IOException or WebException or NotSupportedException)
        {
            Engine.Log.Warn($"No response from {address.Host}: {failure.Message}");
        }
        catch (Exception failure)
        {
            Engine.Log.Error($"The request to {address.Host} failed", failure);
        }

        mainThread.Post(() => End(state, response));
    }

    private void End(NetRequestState state, NetResponse? response = null)
    {
        State = state;
        Response = response;
        try
        {
            done?.Invoke(response);
        }
        finally
        {
            open.Value--;
        }
    }
}
