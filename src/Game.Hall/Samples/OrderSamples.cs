using GameScene;

namespace Gallery;

/// <summary>The displays of orders at the counter.</summary>
public static class OrderSamples
{
    /// <summary>Shows the card over the ticket in a level.</summary>
    public static void Ticket()
    {
        CounterSamples.Open();
        CookingController.Instance.Account!.Get<AccountController>()!.TicketShow(
            new CookingTipInfo
            {
                foodName = "甜拿铁",
                cup1 = new() { type = CookingToolEnum.PaperCup3, cupName = "大杯", isPackage = true, require = "多糖" },
                cup2 = new() { type = CookingToolEnum.Cup1, cupName = "小杯" },
            }, 0);
    }

    /// <summary>Shows the drinks to learn in a lesson.</summary>
    public static void Lesson()
    {
        CounterSamples.Open();
        CookingController.Instance.ShowUnLockZodizi(new UnLockZodiziInfo
        {
            zodiziName = "雪顶拿铁",
            zodizis =
                [new() { zodiziId = "5110010", cupTool = 12, drinkTool = 8 }, new() { zodiziId = "5110010", cupTool = 13, drinkTool = 8 }],
        }, 0);
    }
}
