namespace Engine;

/// <summary>
/// The one rule for every call to the disk. What other programs hold is tried again for some seconds, and all that fails leaves as a
/// <see cref="PlayerFilesException"/>. A full disk, a folder that can't be written and one that has gone are told at once.
/// </summary>
public sealed partial class DiskPlayerFiles
{
    /// <summary>The date of files that should have been deleted. It can be set also while another program holds the file.</summary>
    private static readonly DateTime leftBehind = new(1999, 9, 9, 9, 9, 8, DateTimeKind.Utc);

    private readonly Disk disk;
    private readonly Patience patience;

    protected override void LeaveBehind(string path)
    {
        lock (writing)
        {
            // What lies there now belongs to another player.
            if (HasGone)
                return;

            // The notebook comes last: it may have a newer version than the place of the file, which would be seen again without it.
            Hide(path);
            Strike(path);
        }
    }

    private void Hide(string path)
    {
        string target = OnDisk(path);
        try
        {
            foreach (string file in Directory.Exists(target) ? Directory.GetFiles(target, "*", SearchOption.AllDirectories) : [target])
                File.SetLastWriteTimeUtc(file, leftBehind);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{path} is still seen: {failure.Message}");
        }
    }

    private static bool IsLeftBehind(string target) => File.GetLastWriteTimeUtc(target) == leftBehind;

    private TAnswer Call<TAnswer>(DiskCall kind, string path, Func<string, TAnswer> call) =>
        Call(kind, path, call, static (target, call) => call(target));

    private TAnswer Call<TData, TAnswer>(DiskCall kind, string path, TData data, Func<string, TData, TAnswer> call)
        where TData : allows ref struct
    {
        bool isChange = kind is DiskCall.Write or DiskCall.Delete;
        string target = OnDisk(path);
        for (int waits = 0; ; waits++)
        {
            try
            {
                disk.Begin(kind, path);
                var answer = call(target, data);
                patience.WasFree(path, isChange);
                return answer;
            }
            catch (Exception failure) when (failure is not PlayerFilesException and (IOException or UnauthorizedAccessException))
            {
                var problem = ProblemOf(failure, isChange && waits == 0 ? target : null);
                bool mayPass = problem == PlayerFilesProblem.Other && failure is not (FileNotFoundException or DirectoryNotFoundException);
                if (!mayPass || !patience.Wait(path, isChange, waits))
                    throw new PlayerFilesException(problem, path, failure);
            }
        }
    }

    /// <param name="changed">What was to be changed. Null where it doesn't matter whether its folder can be written.</param>
    private PlayerFilesProblem ProblemOf(Exception failure, string? changed)
    {
        const int noSpace = 28, readOnlyDisk = 30, overQuota = 122;
        const int windowsReadOnlyDisk = unchecked((int)0x80070013);
        const int windowsHandleDiskFull = unchecked((int)0x80070027), windowsDiskFull = unchecked((int)0x80070070);
        return failure.HResult switch
        {
            noSpace or overQuota or windowsHandleDiskFull or windowsDiskFull => PlayerFilesProblem.DiskFull,
            readOnlyDisk or windowsReadOnlyDisk => PlayerFilesProblem.ReadOnly,
            _ when HasGone => PlayerFilesProblem.FolderGone,
            _ when failure is UnauthorizedAccessException && changed != null && IsReadOnly(changed) => PlayerFilesProblem.ReadOnly,
            _ => PlayerFilesProblem.Other,
        };
    }

    /// <summary>
    /// Whether nothing can be written where a file or folder lies. Windows denies access also to a single file that another program holds.
    /// </summary>
    private static bool IsReadOnly(string target)
    {
        string? folder = target;
        while (folder != null && !Directory.Exists(folder))
            folder = Path.GetDirectoryName(folder);

        try
        {
            string trial = Path.Combine(folder ?? "", Path.GetRandomFileName() + Unfinished);
            using var file = new FileStream(trial, FileMode.CreateNew, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
            return false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return failure is UnauthorizedAccessException;
        }
    }
}
