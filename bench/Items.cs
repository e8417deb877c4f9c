using System.Numerics;
using Engine;
using Mirevale.Core;
using Mirevale.Gameplay;

namespace Bench;

/// <summary>What a hundred banknotes cost that fly out of things all at once, and then to the player.</summary>
class Items : IBench
{
    public string Budget => "1 ms a frame more than without them";

    public void Run()
    {
        PhysicsWarmUp.Run();
        using Play play = Repository.StartGame("Dev_Yard");
        for (int round = 1; round <= 4; round++)   // the first ones fill the pool
        {
            play.Until(() => Game.gameMode is { IsRunning: true });
            play.Wait(2);
            Print("a frame without banknotes", 60);
            Measure.Print($"100 drops, round {round}", 1, Drop);
            Print("a frame while they hang in the air", 60);
            Print("a frame while they fly and are collected", 60);
            GameSystem.inst.RestartLevel();
            play.Frames(2);
        }
    }

    static void Drop()
    {
        var banknote = Assets.Get<Template>("Prefabs/LevelObjects/BanknoteDrop")!;
        for (int i = 0; i < 100; i++)
            LevelController.instance.MapItemController.DropAtPosition(banknote, new Vector2(8 + i * 0.1f, 2));
    }

    static void Print(string what, int frames) => Measure.Print(what, frames, static () => Loop.Frame(1 / 60.0));
}
