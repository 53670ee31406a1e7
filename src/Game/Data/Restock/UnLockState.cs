/*
 * Tells whether a restock route is open; new routes start locked.
 */
namespace PurchaseScene;

public enum UnLockState
{
    None = 0,
    Lock = 1,
    UnLock = 2,
}
