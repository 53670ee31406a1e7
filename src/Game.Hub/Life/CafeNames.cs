using System.Numerics;
using static CustomerCyc3D;

namespace Davo3VScene;

/// <summary>Other names for what people, cats and toys in cafe and yard do.</summary>
[PublicAPI]
public static class CafeNames
{
    extension(CustomerCyc3D cafe)
    {
        public void CloseStore()
        {
            cafe.Clear(guestsReturn: false);
            cafe.Tables.RemovePiles();
        }

        public void SetCustData() => cafe.Guests.ReadRegulars();
        public void SetClerkData() => cafe.Staff.ReadJobs();
        public void SetStoreObj() => ShopThings.Prepare(cafe);

        // All things of a shop are prepared together. Doing it again changes nothing.
        public void SetZhantai() => ShopThings.Prepare(cafe);
        public void SetPerchase() => ShopThings.Prepare(cafe);
        public void SetHouseTV() => ShopThings.Prepare(cafe);
        public void SetWaimai() => ShopThings.Prepare(cafe);

        // So are all places.
        public void SetEventInfo() => cafe.Places.Furnish();
        public void SetBarOrder() => cafe.Places.Furnish();
        public void SetStoreChairs() => cafe.Places.Furnish();
        public void SetEventPos() => cafe.Places.Furnish();
        public void StoreChairsAndEventPosRevise() => cafe.Places.Furnish();
        public void UpdateStorePlace(Furnishing piece) => cafe.Places.Add(piece);

        public int GetEmptyBarOrder() => cafe.Places.TakeBarPlace();
        public void SetOrderInfo(int orderId) => cafe.Places.Bar.Take(orderId);
        public bool IsBarIsFull(bool nearOnly) => cafe.Places.IsBarFull(nearOnly);
        public int GetEmptySeat() => cafe.Places.TakeAnySeat();
        public int SetSeatInfo(int seatID) => cafe.Places.TakeSeat(seatID);
        public int GetEmptyEvent(CustomerState pastime) => cafe.Places.TakeEvent(pastime);

        public int CustomerComeInPer() => cafe.Guests.LetNextIn(cafe.World.Time.Delta);
        public void CustomerStrollingInPer() => cafe.Guests.LetNextPass(cafe.World.Time.Delta);
        public int GetNestCustomerComeIn() => cafe.Guests.DrawRegular();
        public int GetNewCustomerInBag() => cafe.Guests.DrawVisitor();
        public int GetNestCustomerStrolling() => cafe.Guests.DrawPasserBy();
        public void Customer_ComeIn(CustomerActionData action) => cafe.Guests.Bring(action);
        public void Customer_Strolling(int id) => cafe.Guests.PassBy(id);
        public BarCustomer3D AddCustomerPrefabs(int id, int type) => cafe.Guests.MakeFigure(id, type);
        public List<CustomerActionData> GetCustomerActions() => cafe.Guests.ListVisits();
        public int CustomerComeInNew2(int num = 1) => Enumerable.Range(0, num).Count(_ => !cafe.Guests.CallIn());
        public CustomerActionData GetActionData(int custId) => cafe.Guests.Visits.Find(visit => visit.id == custId);
        public void CreatCustomersInRestaurant(int mode) => cafe.Guests.FillShop(onlyReturning: mode == AsItWas);
        public OrderData GetTempMenuPrice(int customerID, int foodType) => cafe.Guests.ChooseDish(customerID, foodType);
        public BarCustomer3D? GetCustObjOfcustomer_list(int customerId) => cafe.Guests.Find(customerId);
        public BarCustomer3D? FindCatDropTarget(Vector3 point) => cafe.Guests.FindLapAt(point);
        public void CustSeatedOver() => cafe.Guests.OfferFreeSeat();
        public void SeatOn(BarCustomer3D guest) => cafe.Guests.LetChat(guest);
        public void CustomerLeave(BarCustomer3D guest) => cafe.Guests.Leave(guest);

        /// <summary>How many cooks share the work: 2 while the second one is there, else 1.</summary>
        public int GetClerkNum() => cafe.Staff.HasSecondCook ? 2 : 1;
        public void CreatClerkInRestaurant() => cafe.Staff.ComeIn();
        public BarClerk3D AddClerkPrefab1(int id) => cafe.Staff.MakeClerk(id, BarClerk3D.Waiter);

        /// <param name="location">1 for the first cook, 2 for the second.</param>
        public BarClerk3D AddClerkPrefab2(int id, int location) => cafe.Staff.MakeClerk(id, location + 1);
        public void ClerkStartWork() => cafe.Staff.BeginNextOrder();
        public void ClerkStartWelcome() => cafe.Staff.BowToLeaving();
        public void CookingOver(BarCustomer3D guest, int plateNo) => cafe.Staff.Serve(guest, plateNo);

        /// <param name="income">Coins and hearts. Only the coins come onto the tables.</param>
        public void OpenUIIncome(long[] income) => cafe.Tables.ShareIdleCoins(income[0]);
        public void AddCoinsOnTable(int seatID, long count, bool popsUp) => cafe.Tables.AddCoinsOnTable(seatID, count, popsUp);
    }

    extension(BarClerk3D clerk)
    {
        /// <summary>Lets the clerk at the door greet guests or call them in, without a walk before.</summary>
        public void PlayClerkTotalAction(ClerkState state)
        {
            clerk.m_state = state;
            if (state == ClerkState.Welcome)
                clerk.Greeting.Begin();
            if (state == ClerkState.AttractCustomer)
                clerk.Run(clerk.Greeting.CallGuestsIn());
        }

        /// <param name="place">One of <see cref="StoreLayout.Clerks"/>.</param>
        public void MoveCustomer(ClerkState state, int place)
        {
            bool isForDoor = state is ClerkState.Welcome or ClerkState.AttractCustomer;
            clerk.GoToWork(state, place, then: isForDoor ? () => clerk.PlayClerkTotalAction(state) : null);
        }

        public void Clerk1Welcome() => clerk.Greeting.Begin();
        public void Clerk1ReadyToWelcome() => clerk.Greeting.BowLater();
        public void Clerk1ToWelcome() => clerk.Greeting.CallBack();
        public void Clerk1ToAttractCustomer() => clerk.Greeting.GoOut();
        public void Clerk1AttractCustomer() => clerk.Run(clerk.Greeting.CallGuestsIn());
        public void Clerk1ToCleanShelves() => clerk.Greeting.GoToShelves();
        public void Clerk1ToIntroduceFood() => clerk.Greeting.GoToDishes();
        public void HangUpOver(bool accelerated) => clerk.Greeting.EndGreeting(accelerated);
    }

    extension(CatCyc3D cats)
    {
        public static int GetLikeCat(int customerID) => CatCyc3D.FavouriteOf(customerID);
        public void OpenStore() => cats.Populate();
        public void CloseStore() => cats.RemoveCats();

        public void InitCat() => cats.PlaceCats();
        public void AddCatPrefab(CatData entry) => cats.PlaceCat(entry);
        public void UpdateCatActionData() => cats.FollowOwned();

        /// <param name="mode">Anything but 1 is ignored.</param>
        public void ReloadCat(int mode) => (mode == 1 ? cats : null)?.FollowOwned();
        public void FeedCat() => cats.TellWhoWorks();

        /// <param name="income">Coins and hearts.</param>
        public void OpenUIIncome(long[] income) => cats.ShareIdleIncome(income[0], income[1]);
        public YardCat3D? GetCatWaitingToPlay(int customerID) => cats.ReserveFor(customerID);
        public void GetRandomStoreCatAction_2(YardCat3D cat, CatAct wanted) => cats.TakeBack(cat, wanted);
    }

    extension(YardCat3D cat)
    {
        public void XianGuang(bool force) => cat.Stroll(force);
        public void WaitAndXianGuang(float time = 0) => cat.SitAndStroll(time);
    }

    extension(YardToy3D toy)
    {
        public void ToyAni_Start() => toy.StartMoving(1);
        public void ToyAni_Start2() => toy.StartMoving(2);
        public void ToyAni_Start3() => toy.StartMoving(3);
    }
}
