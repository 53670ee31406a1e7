namespace Game.Testing;

/// <summary>Answers every request with the same page, as a hotel's network does before its guest has signed in.</summary>
/// <param name="page">Null for a line that is cut.</param>
public sealed class SenselessServer(string? page = "<html>?") : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) =>
        page == null
            ? throw new HttpRequestException("The line is cut")
            : Task.FromResult(new HttpResponseMessage { Content = new StringContent(page) });
}
