namespace Davo3VScene;

/// <summary>What the panel of the tasks can name while only gold is missing for the shop's next level.</summary>
internal enum Deed { TakePayment, DailyTasks, Stall, CoffeeCoins, ColdCoins, Takeout, Level, Lorries, Cat, HelpStaff }
