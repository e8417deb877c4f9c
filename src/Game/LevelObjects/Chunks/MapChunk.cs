using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Items;

namespace Mirevale.LevelObjects.Chunks;

/// <summary>A piece of an endless road. Its neighbours join it at two anchors, which point along the road.</summary>
public class MapChunk : Component
{
    public SceneObject Left, Right;

    /// <summary>Metres that its things stand out beyond its ends.</summary>
    public float LeftViewBuffer, RightViewBuffer;

    /// <summary>They come with it, and stay when it goes.</summary>
    public SEnemy[] Enemies = [];

    /// <summary>The level isn't won before they are dead.</summary>
    public bool AddEnemiesAsObjective;

    /// <summary>Where money lies if nobody waits here.</summary>
    public Vector2[] MoneyPositions = [];

    public float LeftViewBound => Left.Position.X - LeftViewBuffer;
    public float RightViewBound => Right.Position.X + RightViewBuffer;

    /// <summary>How much higher it ends than it begins.</summary>
    public float Elevation => Right.LocalPosition.Y - Left.LocalPosition.Y;

    public void SetPositionFromLeft(Vector2 position) => Object.Position = position - Left.LocalPosition;

    /// <summary>It stands in its place.</summary>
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

    /// <summary>The same, but with money, and in place of enemies a hitchhiker. However fast one drives, he has got there first.</summary>
    public void InitPeaceful()
    {
        foreach (SEnemy enemy in Enemies)
        {
            SceneObject hitchhiker = Assets.Get<Template>("Prefabs/LevelObjects/Hitchhiker")!.Create(Object);
            (hitchhiker.LocalPosition, hitchhiker.Flipped) = (new(enemy.Object.LocalPosition.X, 0), true);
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
