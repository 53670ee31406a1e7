using System.Collections;
using Engine;
using KVX;

namespace Review;

/// <summary>An older version, which closes after a time that its template sets.</summary>
public sealed class LoadingProgressDialog : Zodizi.BaseDialog
{
    private CallLoadEnd? mCallLoadEnd;

    public delegate void CallLoadEnd();

    public void Load() => ResourceManager.Instance.LoadUserData();

    [PublicAPI]
    public void OnLoadingEnd(CallLoadEnd callback) => mCallLoadEnd = callback;

    public void CallEnd() => mCallLoadEnd?.Invoke();

    [PublicAPI]
    public IEnumerator WaitForTime(int second)
    {
        yield return Wait.Seconds(second);
        CallEnd();
    }

    protected override void OnDialogAwake()
    {
        DisableEsc();
        Function.Test.RunTimeBegin();
    }
}
