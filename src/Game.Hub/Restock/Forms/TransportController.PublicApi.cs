namespace PurchaseScene;

public abstract partial class TransportController
{
    [PublicAPI]
    public void StopAnimate()
    {
        if (time != null)
        {
            time = null;
            Object.Rect!.Offset = Rest;
            Object.LocalAngles = restAngles;
        }
    }
}
