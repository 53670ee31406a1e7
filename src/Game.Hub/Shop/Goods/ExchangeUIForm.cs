using Dialog3D;

namespace Davo3VScene;

/// <summary>Cats and dishes that the player misses, for golden dried fish.</summary>
public sealed class ExchangeUIForm : DesignPage<ExchangeUIFormMediator>
{
    public ViewHoder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHoder : StallViewHolder;
}
