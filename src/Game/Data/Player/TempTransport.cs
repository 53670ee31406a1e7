using QVFW;

namespace Gloabal;

/// <summary>What one scene hands to the next. It is never stored.</summary>
public class TempTransportData : BaseData
{
    public object? transportData = new();
}

public class TempTransportDataProxy : BaseDataProxy
{
    public TempTransportDataProxy() : base(null, new TempTransportData())
    {
    }

    public TempTransportData? TempTransport_Data => Data as TempTransportData;

    public void SetData(object? value) => TempTransport_Data!.transportData = value;

    /// <summary>Null when something else, or nothing, was handed over.</summary>
    public T? GetData<T>() => TempTransport_Data?.transportData is T value ? value : default;
}

public class TempTransportDataCommand : BaseCommand
{
    public override void Execute(INotification notification) => Facade.InstanceProxy<TempTransportDataProxy>().SetData(notification.Body);
}
