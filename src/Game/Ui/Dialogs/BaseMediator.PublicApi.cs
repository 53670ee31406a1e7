using Gloabal;

namespace Zodizi;

public abstract partial class BaseMediator<TView>
{
    [PublicAPI]
    protected void PopuMessage(string text) => PopuInitDataCommand.Show(new PopuMessageViewData { msg = text });
}
