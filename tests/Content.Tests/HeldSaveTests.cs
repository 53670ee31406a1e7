/*
 * Runs the game on an in-memory disk whose Held property names a save that can't be opened, and
 * checks that the screen names this save and that play goes on once Held is null. Confirm ties the
 * steps together: it reads the message, frees the save if asked, and only then taps the button, so
 * that what follows the tap meets the disk's new state. The test of the device id needs no screen
 * and compares ids directly.
 */
using Engine;
using Gallery;
using Gloabal;
using MiniGames;
using QVFW;

namespace Game.Tests.Content;

/// <summary>Another program holds a save that something needs to open. The player is told which, and can go on once it is free.</summary>
public sealed class HeldSaveTests
{
    private readonly FaultyFiles disk = new(new MemoryPlayerFiles(), int.MaxValue, isFull: false);

    [Fact]
    public void The_start_waits_for_it()
    {
        // The hub is built while nothing is held, and the hold begins before it is disposed, so
        // that the boot below meets the held save at once.
        using (new HubStage(files: disk))
            disk.Held = "ownedCooking";

        using var world = LoginStage.Boot(disk, new ManualClock(), isStrict: false);
        world.Advance(3);
        // Nothing is freed here, so the tap has to bring the same message again, which the next
        // Confirm reads.
        Confirm(world, "ownedCooking");
        // The hold moves on while the old message still stands. The tap then gets past
        // ownedCooking and stops at bag/cats.
        disk.Held = "bag/cats";
        Confirm(world, "ownedCooking");
        Confirm(world, "bag/cats", isFree: true);

        world.Tap("checkbutton", 0.5);
        disk.Held = "data/pay";
        world.Tap("ChannelStartGameButton", 5);
        Confirm(world, "data/pay", isFree: true);
        world.Tap("ChannelStartGameButton", 8);
        Assert.Equal("Davo3V", world.Scenes.Active.Name);
    }

    [Fact]
    public void A_device_id_comes_back()
    {
        string id = new Device(disk).Id;
        disk.Held = "device-id";
        Assert.NotEqual(id, new Device(disk).Id);
        disk.Held = null;
        // The first id must still be stored: the one handed out during the hold may not replace
        // it.
        Assert.Equal(id, new Device(disk).Id);
    }

    [Theory]
    [InlineData("LevelScene", "data/order")]
    [InlineData("StallMatchScene", "bag/cats")]
    [InlineData("PurchaseScene", "PlayerData")]
    public void A_scene_that_cannot_open_without_it_leads_to_the_login(string scene, string save)
    {
        using var hub = new HubStage(files: disk);
        hub.World.Strict = false;
        disk.Held = save;
        Facade.GetInstance().SendDisposableCommand<SwitchSceneCommand>(
            new SwitchSceneData { nextSceneName = scene }, SwitchSceneCommand.SwitchToScene);
        hub.World.Advance(5);
        Confirm(hub.World, save, isFree: true);
        hub.World.Tap("checkbutton", 0.5);
        hub.World.Tap("ChannelStartGameButton", 5);
        Assert.Equal("Davo3V", hub.World.Scenes.Active.Name);
    }

    [Fact]
    public void A_mini_game_closes_again()
    {
        using var hub = new HubStage(files: disk);
        hub.World.Strict = false;
        foreach (var game in MiniGame.All)
        {
            // Confirm ends each round with nothing held, so the hold is set anew for the next
            // game.
            disk.Held = "GameData/";
            ArcadeSamples.Play(game.SceneName);
            hub.World.Advance(3);
            Assert.False(SmallGameMgr.Instance.IsOpen, game.SceneName);
            Confirm(hub.World, "GameData/", isFree: true);
        }
    }

    [Theory]
    [InlineData("data/phone.json")]
    [InlineData("data/user3D")]
    [InlineData("archiving")]
    public void The_hall_lets_the_player_in_later(string save)
    {
        disk.Held = save;
        using var world = LoginStage.Boot(disk, new ManualClock(), scene: "HallStartScene", isStrict: false);
        world.Advance(3);
        world.Tap("btn_start", 10);
        Assert.Contains(save, world.ReadScreen());

        disk.Held = null;
        // More than one message may wait, so they are tapped away until no active button is left.
        while (FindConfirm(world) != null)
            TapConfirm(world);

        world.Tap("btn_start", 10);
        Assert.NotNull(world.Scenes.Get("ZodiziHouseScene"));
    }

    private void Confirm(World world, string save, bool isFree = false)
    {
        Assert.Contains(save, world.ReadScreen());
        if (isFree)
            disk.Held = null;

        TapConfirm(world);
    }

    private static void TapConfirm(World world) => world.Tap(world.DrawOrder.CenterOnScreen(FindConfirm(world)!)!.Value, 3);

    /// <summary>
    /// Hidden buttons of the same name don't count. Null means that no message is open, which ends
    /// the loop in the hall's test.
    /// </summary>
    private static SceneObject? FindConfirm(World world) =>
        world.FindAll<Button>().Find(button => button.Object is { Active: true, Name: "btn_confirm" })?.Object;
}
