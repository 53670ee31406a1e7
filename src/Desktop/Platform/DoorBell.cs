using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// Brings the window of a running game to the front when the player starts the game once more. The second start rings, and the running game
/// answers whether its window is in front now. Some systems don't let a program put itself there.
/// </summary>
internal sealed unsafe class DoorBell : IDisposable
{
    private const int ConnectMilliseconds = 50;

    private static readonly TimeSpan timeToComeForward = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan timeToAnswer = TimeSpan.FromSeconds(2);

    private readonly CancellationTokenSource ending = new();
    private readonly GameWindow window;
    private readonly string name;

    public DoorBell(string folder, GameWindow window)
    {
        this.window = window;
        name = NameOf(folder);
        new Thread(Listen) { IsBackground = true, Name = nameof(DoorBell) }.Start();
    }

    public enum Answer
    {
        /// <summary>No game listens: it is only just starting, or writes its last saves without a window.</summary>
        None,
        Behind,
        InFront,
    }

    /// <summary>Asks the game that plays in this folder to show its window.</summary>
    public static Answer Ring(string folder)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(
                ".", NameOf(folder), PipeDirection.In, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
            pipe.Connect(ConnectMilliseconds);

            using var patience = new CancellationTokenSource(timeToAnswer);
            byte[] answer = new byte[1];
            int length = pipe.ReadAsync(answer, patience.Token).AsTask().GetAwaiter().GetResult();
            return length == 1 && answer[0] == (byte)Answer.InFront ? Answer.InFront : Answer.Behind;
        }
        catch (OperationCanceledException)
        {
            return Answer.Behind;
        }
        catch (Exception silence) when (silence is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return Answer.None;
        }
    }

    public void Dispose() => ending.Cancel();

    /// <summary>The same for all ways to write the folder's path that lead through no link.</summary>
    private static string NameOf(string folder)
    {
        byte[] path = Encoding.UTF8.GetBytes(Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)));
        return "catcafe-" + Convert.ToHexStringLower(SHA256.HashData(path).AsSpan(0, 8));
    }

    private void Listen()
    {
        while (!ending.IsCancellationRequested)
        {
            try
            {
                using var pipe = new NamedPipeServerStream(
                    name, PipeDirection.Out, maxNumberOfServerInstances: 1, PipeTransmissionMode.Byte,
                    PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                pipe.WaitForConnectionAsync(ending.Token).GetAwaiter().GetResult();

                CallMainThread();
                bool isInFront = SpinWait.SpinUntil(() => window.HasFocus, timeToComeForward);
                pipe.WriteByte((byte)(isInFront ? Answer.InFront : Answer.Behind));
            }
            catch (OperationCanceledException)
            {
                return;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                // Who rang has gone, or there is no place for the bell. A second start then only says that the game runs.
                ending.Token.WaitHandle.WaitOne(timeToComeForward);
            }
        }
    }

    /// <summary>Windows belong to the thread that opened them.</summary>
    private static void CallMainThread()
    {
        var call = new SDL_Event { type = (uint)GameWindow.CallForward };
        SDL_PushEvent(&call);
    }
}
