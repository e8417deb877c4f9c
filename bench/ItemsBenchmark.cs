using System.Numerics;
using Engine;
using Mirevale.Core;
using Mirevale.Gameplay;

namespace Bench;

/// <summary>Measures a hundred banknotes that drop all at once and then fly to the player.</summary>
class ItemsBenchmark : IBenchmark
{
    public string Budget => "100 banknotes add 1 ms per frame";

    public void Run()
    {
        PhysicsWarmUp.Run();
        using Play play = GameSetup.StartGame("Dev_Yard");
        for (int round = 1; round <= 4; round++)   // the first rounds fill the pool
        {
            play.Until(() => Game.gameMode is { IsRunning: true });
            play.Wait(2);
            Print("frame without banknotes", 60);
            Measurement.Print($"dropping 100 banknotes, round {round}", 1, DropBanknotes);
            Print("frame while they hang in the air", 60);
            Print("frame while they fly to the player", 60);
            GameSystem.inst.RestartLevel();
            play.Frames(2);
        }
    }

    static void DropBanknotes()
    {
        var banknote = Assets.Get<Template>("Prefabs/LevelObjects/BanknoteDrop")!;
        for (int i = 0; i < 100; i++)
            LevelController.instance.MapItemController.DropAtPosition(banknote, new Vector2(8 + i * 0.1f, 2));
    }

    static void Print(string label, int frames) => Measurement.Print(label, frames, static () => Loop.Frame(1 / 60.0));
}
