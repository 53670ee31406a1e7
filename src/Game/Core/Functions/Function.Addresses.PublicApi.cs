using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace KVX;

/// <summary>For those who look for leaks: where an object lies. It may lie elsewhere after the next garbage collection.</summary>
public static partial class Function
{
    [PublicAPI]
    public static string GetReferenceTypeObjectAddress(object obj) => GetObjectAddress(obj).ToString(CultureInfo.InvariantCulture);

    [PublicAPI]
    public static long GetObjectAddress(object obj) => Logged(Unsafe.As<object, nint>(ref obj));

    /// <summary>The number of a weak handle to the object, in place of its address.</summary>
    [PublicAPI]
    public static long GetObjectAddress2(object obj)
    {
        var handle = GCHandle.Alloc(obj, GCHandleType.Weak);
        try
        {
            return Logged(GCHandle.ToIntPtr(handle));
        }
        finally
        {
            handle.Free();
        }
    }

    [PublicAPI]
    private static long Logged(nint address)
    {
        Log.Info("0x" + address);
        return address;
    }
}
