using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>The memory of native libraries, the graphics driver among them.</summary>
internal static unsafe class NativeHeap
{
    private const int TrimThreshold = -1, MapThreshold = -3;
    private const int Megabyte = 1 << 20;

    /// <summary>
    /// A driver that draws with the processor takes and frees megabytes for every picture. Left alone, Linux's C library may hand
    /// them back to the system each time, and fetching them again takes longer than the drawing.
    /// </summary>
    public static void KeepFreedMemory()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "mallopt", out nint address))
            return;

        var set = (delegate* unmanaged<int, int, int>)address;
        set(TrimThreshold, 64 * Megabyte);
        set(MapThreshold, 16 * Megabyte);
    }

    /// <summary>Hands freed memory back after all, for a moment when much was let go.</summary>
    public static void ReturnFreedMemory()
    {
        if (!OperatingSystem.IsLinux())
            return;

        if (!NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out nint address))
            return;

        ((delegate* unmanaged<nuint, int>)address)(0);
    }
}
