using Mirevale.LevelObjects.Items;

namespace Mirevale.Gameplay;

public partial class LevelController
{
    /// <summary>The mystery box next to the first stage, or null if there isn't one. Disappears when the player starts.</summary>
    public MysteryBoxView? MysteryBox { get; private set; }

    /// <summary>Randomly spawns a mystery box if the first stage has room for one.</summary>
    public void SpawnMysteryBox()
    {
        using IDisposable draws = GameRandom.Isolate();
        var config = Game.Config<LevelMysteryBoxRemoteConfig>();
        MysteryBoxSpawnpoint spawnpoint = InitializationStage.MysteryBoxSpawnpoint;
        if (!spawnpoint.CanSpawn || config.Entries.Count == 0 || !MRandom.Chance(config.SpawnChance))
            return;
        MysteryBox = Assets.Get<Template>("MysteryBox/MysteryBox_0")!.Create<MysteryBoxView>();
        MysteryBox.Root.Position = spawnpoint.Root.Position;
        MysteryBox.Button.OnClickEvent += static () => GameSystem.inst.OnClickMysteryBox().Forget();
    }

    public void DestroyMysteryBox()
    {
        MysteryBox?.DisposeAndDestroy();
        MysteryBox = null;
    }
}
