using KVX;

// The copy that was fetched, brought into plain text and back in its own place.
public sealed partial class DecodeTool
{
    /// <summary>Decodes the files. Those that aren't protected stay as they are, and so do damaged ones, which are reported.</summary>
    private void DecodeDB() => Convert("解码", file =>
    {
        var outcome = SaveCopy.Decode(file);
        if (outcome == SaveCoding.NotNeeded)
            Log.Warn("ERR3" + FileUtil.GetFullPath(file));

        return outcome;
    });

    private bool EncodeDB() => Convert("加密", SaveCopy.Encode);

    private bool Convert(string deed, Func<string, SaveCoding> convert)
    {
        if (!folders[0].IsIn("data2"))
        {
            ShowPopuMessage(NoSave);
            return false;
        }

        int damaged = 0;
        foreach (string file in folders.Where(folder => folder.IsIn(folder.Name + "2"))
            .SelectMany(folder => SaveCopy.FilesIn(folder.Name + "2")))
        {
            var outcome = SaveCoding.Damaged;
            SharpZipExtension.Try($"{file}: ", () => outcome = convert(file));
            if (outcome != SaveCoding.Damaged)
                continue;

            damaged++;
            Log.Error("ERR2" + FileUtil.GetFullPath(file));
        }

        ShowPopuMessage(damaged == 0 ? deed + "成功" : $"{deed}失败 : {damaged}个文件已损坏");
        return damaged == 0;
    }
}
