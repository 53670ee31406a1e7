using Gloabal;
using KVX;

namespace Zodizi;

public abstract partial class BaseMediator<TView>
{
    [PublicAPI]
    protected void PopuMessage(string text) => PopuInitDataCommand.Show(new PopuMessageViewData { msg = text });

    /// <summary>Calls back after some seconds, also when the view is gone by then.</summary>
    [PublicAPI]
    protected static void WaitThread(float seconds, Action callback) => VantorFunction.WaitThread(seconds, callback);
}
