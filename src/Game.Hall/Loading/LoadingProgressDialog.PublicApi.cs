/*
 * Reports the end of loading to one stored callback, after a wait that the caller sets.
 */
using System.Collections;
using Engine;

namespace Review;

public sealed partial class LoadingProgressDialog
{
    [PublicAPI]
    public void OnLoadingEnd(CallLoadEnd callback) => mCallLoadEnd = callback;

    [PublicAPI]
    public IEnumerator WaitForTime(int second)
    {
        yield return Wait.Seconds(second);
        CallEnd();
    }
}
