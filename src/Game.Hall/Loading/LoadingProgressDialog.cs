using KVX;

namespace Review;

/// <summary>An older version, which closes after a time that its template sets.</summary>
public sealed partial class LoadingProgressDialog : Zodizi.BaseDialog
{
    private CallLoadEnd? mCallLoadEnd;

    public delegate void CallLoadEnd();

    public void Load() => ResourceManager.Instance.LoadUserData();

    public void CallEnd() => mCallLoadEnd?.Invoke();

    protected override void OnDialogAwake()
    {
        DisableEsc();
        Function.Test.RunTimeBegin();
    }
}
