/*
 * Loads and saves the take-out visitors through takeoutVisit, which DayVisit_Takeout shows.
 */
namespace KVX;

public partial class ResourceManager
{
    public partial class GameStore
    {
        [PublicAPI]
        public void LoadTakeoutVisit() => takeoutVisit.Load();

        [PublicAPI]
        public void SaveTakeoutVisit() => takeoutVisit.Save();
    }
}
