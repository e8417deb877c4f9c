using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Figure;

/// <summary>Registers enemies, and the items that figures can use.</summary>
static class FigureObjectTemplates
{
    const int NameSortingOrder = 190;   // in front of figures and objects, but behind health bars and speech bubbles

    [AtStart]
    static void Register()
    {
        MapObjectTemplates.Add(MapObjectType.Stick, SetUpStickman, "Prefabs/Stick/Enemy");
        MapObjectTemplates.Add(MapObjectType.Heal_0, static _ => new MO_Heal { HealAudio = LevelParts.GetEffectSound("Heal"), Icon = Assets.Get<Sprite>("Props/medkit")! }, "Prefabs/LevelObjects/Medkit");
        MapObjectTemplates.Add(MapObjectType.Weapon_0, static _ => new MO_Weapon(), "Prefabs/LevelObjects/Gun");
    }

    static MO_Stickman SetUpStickman(SceneObject figure)
    {
        var stick = new MO_Stickman
        {
            Enemy = figure.Get<SEnemy>()!,
            NameText = new() { FontSize = 26, Bold = true, Order = NameSortingOrder + 1 },
            NameBackground = new() { Sprite = Assets.Get<Sprite>("Stick/signs#name"), Mode = SpriteMode.Sliced, Order = NameSortingOrder },
            NameHeadOffset = 1.3f,
        };
        stick.IgnoreBounds = [stick.NameText, stick.NameBackground];
        figure.Add(new SceneObject("name", active: false) { stick.NameText, stick.NameBackground });
        return stick;
    }
}
