namespace Davo3VScene;

public enum MoneyNotEnoughFrom
{
    Normal = 0,

    /// <summary>Furniture was being placed, which is given up with the dialog.</summary>
    PutFurniture = 1,
}
