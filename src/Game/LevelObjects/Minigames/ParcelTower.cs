using Mirevale.LevelObjects.Breaking;
using Mirevale.LevelObjects.Items;

namespace Mirevale.LevelObjects.Minigames;

/// <summary>A stack of parcels, each with a banknote inside. The origin is the middle of its base.</summary>
public class ParcelTower : Component
{
    static readonly Vector2 Spacing = new(1.02f, 0.8f);
    static readonly string[] Sprites = ["boxes#cardboard", "parcels#glass", "parcels#string", "parcels#holes"];

    public int Columns = 1, Rows = 4;

    protected override void OnCreated()
    {
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns; column++)
                Object.Add(BuildParcel(new((column - (Columns - 1) / 2f) * Spacing.X, (row + 0.5f) * Spacing.Y), Sprites[(3 * row + 2 * column) % Sprites.Length]));
    }

    static SceneObject BuildParcel(Vector2 position, string picture)
    {
        SceneObject parcel = Assets.Get<Template>("Prefabs/LevelObjects/CardboardBox")!.Build();
        parcel.LocalPosition = position;
        parcel.Get<SpriteVisual>()!.Sprite = Assets.Get<Sprite>("Props/" + picture);
        ItemTemplates.HideMoney(parcel, default, parcel.Get<CardboardBox>()!.OnBreakEvent, chance: 1, count: 1);
        return parcel;
    }

    [Template("Prefabs/LevelObjects/ParcelTower")]
    static SceneObject Build() => new("ParcelTower") { new ParcelTower() };
}
