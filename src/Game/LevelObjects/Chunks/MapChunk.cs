using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Items;

namespace Mirevale.LevelObjects.Chunks;

/// <summary>A piece of an endless road, joined to its neighbours at two anchors that point along the road.</summary>
public class MapChunk : Component
{
    public SceneObject Left, Right;
    public float LeftViewBuffer, RightViewBuffer;   // how far objects stick out beyond each end, in metres
    public SEnemy[] Enemies = [];   // detached from the chunk once the chunk is in place
    public bool AddEnemiesAsObjective;   // whether the player must kill these enemies to win
    public Vector2[] MoneyPositions = [];   // only used on roads without enemies

    public float LeftViewBound => Left.Position.X - LeftViewBuffer;
    public float RightViewBound => Right.Position.X + RightViewBuffer;

    /// <summary>The height difference between the start and the end, in metres.</summary>
    public float Elevation => Right.LocalPosition.Y - Left.LocalPosition.Y;

    public void SetPositionFromLeft(Vector2 position) => Object.Position = position - Left.LocalPosition;

    /// <summary>Activates the enemies once the chunk is in place.</summary>
    public void Init()
    {
        foreach (SEnemy enemy in Enemies)
        {
            enemy.IsKillToWin = AddEnemiesAsObjective;
            enemy.ConfigureEnemy();
            enemy.Object.SetParent(null);
            if (AddEnemiesAsObjective && GameSystem.inst.Exists())
                GameSystem.inst.AddEnemy(enemy);
        }
    }

    /// <summary>Like <see cref="Init"/>, but adds money, and replaces the enemies with onlookers.</summary>
    public void InitPeaceful(string onlooker)
    {
        foreach (SEnemy enemy in Enemies)
        {
            SceneObject character = Assets.Get<Template>("Prefabs/LevelObjects/" + onlooker)!.Create(Object);
            (character.LocalPosition, character.Flipped) = (new(enemy.Object.LocalPosition.X, 0), true);
            enemy.Object.Destroy();
        }
        Enemies = [];
        foreach (Vector2 position in MoneyPositions)
        {
            var banknote = Assets.Get<Template>("Prefabs/LevelObjects/Banknote")!.Create<MapItem>(Object);
            banknote.Object.LocalPosition = position;
            LevelController.instance.MapItemController.Show(banknote);
        }
    }
}
