public sealed partial class CustomerManager
{
    /// <summary>
    /// The numbers are written out, so reordering names changes no value.
    /// </summary>
    [PublicAPI]
    public enum DayWeather
    {
        Daily = 0,
        Hot = 1,
        Rain = 2,
        Foggy = 3,
        Windy = 4,
        Comiket = 5,
    }
}
