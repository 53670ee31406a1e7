/*
 * Takes a folder from the input field below this object and hands each matching file in it and its
 * subfolders to Convert. Convert leaves valid UTF-8 alone and rewrites what it can read in the
 * older encoding named by the settings. A box at the end tells whether the run finished, broke
 * off, or met files that it couldn't recognise.
 */
using System.Text;
using System.Text.Unicode;
using Engine;

namespace NewNameSpace;

/// <summary>
/// Rewrites the source files of a folder in UTF-8. Those that are already, and those that can't be read, stay as they are.
/// </summary>
public sealed class ModifyCode : Component
{
    private const string Patterns = "*.cs,*.json";
    private const string Unfinished = ".unfinished";

    /// <inheritdoc cref="DecodeTool.MessageBox"/>
    public static int MessageBox(nint hWnd, string message, string title, int type) => DecodeTool.MessageBox(hWnd, message, title, type);

    public void DoIt()
    {
        string root = Object.GetBelow<InputField>()?.Text ?? "";
        if (root.Length == 0)
        {
            Tell("全路径空");
            return;
        }

        // Must come before GetEncoding, as .NET knows most older code pages only through this
        // provider.
        Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);
        // With these fallbacks unreadable bytes throw instead of turning into replacement
        // characters, and Convert takes that as a sign to leave the file.
        var old = Encoding.GetEncoding(ToolSettings.Current.OldTexts, EncoderFallback.ExceptionFallback, DecoderFallback.ExceptionFallback);
        int unread = 0;
        bool isDone = KVX.SharpZipExtension.Try("The files cannot be converted: ", () =>
        {
            var files = Patterns.Split(',').SelectMany(pattern => Directory.GetFiles(root, pattern, SearchOption.AllDirectories));
            // The search is completed first, because Convert creates and moves files in the same
            // folders.
            foreach (string file in files.ToList())
            {
                if (Convert(file, old))
                    continue;

                unread++;
                Log.Error($"{file} is neither in UTF-8 nor in {old.WebName}");
            }
        });
        string end = !isDone ? "转换中断，详情见日志"
            : unread == 0 ? "干完了"
            : $"干完了，{unread}个文件无法识别，没有改动";
        Tell(end);
    }

    protected override void Created() => Object.FindDeep("btn_do")?.Get<Button>()?.Clicked.Add(DoIt);

    private static void Tell(string text) => MessageBox(0, text, "提示", 0);

    private static bool Convert(string file, Encoding old)
    {
        byte[] data = File.ReadAllBytes(file);
        // Plain ASCII is valid UTF-8 too, so such files are not written.
        if (Utf8.IsValid(data))
            return true;

        try
        {
            string text = old.GetString(data);
            // The text is accepted only if encoding it again gives the very same bytes, so nothing
            // is lost; a zero character rules the file out as well.
            if (text.Contains('\0') || !old.GetBytes(text).AsSpan().SequenceEqual(data))
                return false;

            // The old text stays until the new one is whole.
            File.WriteAllText(file + Unfinished, text);
            File.Move(file + Unfinished, file, overwrite: true);
            return true;
        }
        catch (Exception failure) when (failure is DecoderFallbackException or EncoderFallbackException)
        {
            return false;
        }
    }
}
