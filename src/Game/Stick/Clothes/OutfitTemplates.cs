using System.Globalization;
using Mirevale.Effects.Shine;
using Mirevale.Stick.Damage;
using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Clothes;

/// <summary>Makes clothes out of drawings: each sheet in the folder gives one outfit, with a template for each part of the body.</summary>
static class OutfitTemplates
{
    internal const string Folder = "Stick/Outfits";

    [AtStart]
    static void Begin()
    {
        foreach (string sheet in Assets.Paths<Sprite>(Folder).Select(static path => path.Split('#')[0]).Distinct())
        {
            Add(sheet, BodyPartType.Legs, Legs);
            Add(sheet, BodyPartType.Torso, Torso);
            Add(sheet, BodyPartType.Arms, Arms);
            Add(sheet, BodyPartType.Head, Head);
        }
    }

    /// <summary>Clothes bear the name of their outfit: it tells who wears gold.</summary>
    static void Add(string sheet, BodyPartType part, Func<string, OutfitItem> make) => Templates.Add($"{sheet}/{part}", () =>
    {
        SceneObject clothes = make(sheet).Object;
        clothes.Name = $"{sheet[(Folder.Length + 1)..]}_{part}";
        if (clothes.Name.StartsWith(Wounds.GoldenPrefix))
            clothes.Add(Shine(clothes));
        return clothes;
    });

    static ScreenSpaceShineSprite Shine(SceneObject gold) => new()
    {
        SpriteRends = gold.GetAllInChildren<SpriteVisual>().FindAll(static picture => picture.Object.Name != "edge"),
        PercentValue = Assets.Get<ValueSO_Float>("Configs/GoldenSkinShine"),
        ShineIntensity = 0.9f,
        ShineThickness = 0.12f,
        ShineGradientTexture = Assets.Get<Texture>("FX/shine")!,
    };

    static OutfitItem Legs(string sheet)
    {
        var legs = Piece<FootsItem>(sheet, "rleg1");
        legs.rleg2Item = Piece(legs, sheet, "rleg2");
        legs.rleg3Item = Piece(legs, sheet, "rleg3");
        legs.lleg1Item = Piece(legs, sheet, "lleg1");
        legs.lleg2Item = Piece(legs, sheet, "lleg2");
        legs.lleg3Item = Piece(legs, sheet, "lleg3");
        if (Assets.Has<Sprite>($"{sheet}#censored"))
            legs.Object.Add(CensoredSkinElement.Over(legs, sheet));
        return legs;
    }

    static OutfitItem Torso(string sheet)
    {
        var chest = Piece<ChestItem>(sheet, "spine0");
        chest.spine1Item = Piece(chest, sheet, "spine1");
        chest.spine2Item = Piece(chest, sheet, "spine2");
        return chest;
    }

    static OutfitItem Arms(string sheet)
    {
        var arms = Piece<ArmsItem>(sheet, "rarm1");
        arms.rarm2Item = Piece(arms, sheet, "rarm2");
        arms.larm1Item = Piece(arms, sheet, "larm1");
        arms.larm2Item = Piece(arms, sheet, "larm2");
        return arms;
    }

    static OutfitItem Head(string sheet) => Piece<HelmetItem>(sheet, "head");

    static OutfitItem Piece(OutfitItem whole, string sheet, string limb)
    {
        var piece = Piece<OutfitItem>(sheet, limb);
        whole.Object.Add(piece.Object);
        return piece;
    }

    /// <summary>It takes the bare limb's place, unless its drawing says that it lies over it.</summary>
    static T Piece<T>(string sheet, string limb) where T : OutfitItem, new()
    {
        SceneObject picture = LimbPictures.Draw(sheet, limb, LimbPictures.AboveLimb(limb));
        var clothes = picture.Get<SpriteVisual>();
        if (Assets.Has<Sprite>($"{sheet}#{limb}-lights"))
            picture.Add(Lights(clothes!, Assets.Get<Sprite>($"{sheet}#{limb}-lights")!, lead: SUtils.GetLimb(limb) / 3f));
        foreach (string part in (ReadOnlySpan<string>)["-back", "-back2"])
            if (Assets.Has<Sprite>($"{sheet}#{limb}{part}"))
                picture.Add(Carry(LimbPictures.Draw(sheet, limb, LimbPictures.AboveLimb(limb), part)));
        bool isOver = clothes?.Sprite!.Metadata.ContainsKey("over") ?? true;
        return picture.Add(new T { targetLimbName = limb, showParentGraphics = isOver });
    }

    /// <summary>Behind the limb, and turned clockwise by as much as its drawing says.</summary>
    static SceneObject Carry(SceneObject thing)
    {
        var picture = thing.Get<SpriteVisual>()!;
        picture.SubOrder = -1;
        thing.LocalAngle = -float.Parse(picture.Sprite!.Metadata.GetValueOrDefault("turn", "0"), CultureInfo.InvariantCulture);
        thing.Add(new Carried());
        return thing;
    }

    static SceneObject Lights(SpriteVisual clothes, Sprite lamps, float lead)
    {
        var lights = new BlinkingLights { Lead = lead, Clothes = clothes, Lamps = new() { Sprite = lamps, Order = clothes.Order + 1 } };
        return new("lights") { lights, lights.Lamps };
    }
}
