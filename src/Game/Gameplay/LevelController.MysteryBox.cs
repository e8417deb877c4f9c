using Mirevale.LevelObjects.Items;

namespace Mirevale.Gameplay;

public partial class LevelController
{
    /// <summary>Offered beside the first stage until the player starts.</summary>
    public MysteryBoxView? MysteryBox { get; private set; }

    /// <summary>If chance wants it and there is room.</summary>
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
