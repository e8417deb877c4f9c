using System.Globalization;
using Mirevale.Effects.Shine;
using Mirevale.Stick.Damage;
using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Outfits;

/// <summary>Makes clothes out of drawings: each sheet in the folder gives one outfit, with a template for each part of the body.</summary>
static class OutfitTemplates
{
    internal const string Folder = "Stick/Outfits";

    [AtStart]
    static void Begin()
    {
        foreach (string sheet in Assets.Paths<Sprite>(Folder).Select(static path => path.Split('#')[0]).Distinct())
        {
            Add(sheet, BodyPartType.Legs, CreateLegs);
            Add(sheet, BodyPartType.Torso, CreateTorso);
            Add(sheet, BodyPartType.Arms, CreateArms);
            Add(sheet, BodyPartType.Head, CreateHead);
        }
    }

    /// <summary>Clothes bear the name of their outfit: it tells who wears gold.</summary>
    static void Add(string sheet, BodyPartType part, Func<string, OutfitItem> create) => Templates.Add($"{sheet}/{part}", () =>
    {
        SceneObject clothes = create(sheet).Object;
        clothes.Name = $"{sheet[(Folder.Length + 1)..]}_{part}";
        if (clothes.Name.StartsWith(DamageReceiver.GoldenPrefix))
            clothes.Add(CreateShine(clothes));
        return clothes;
    });

    static ScreenSpaceShineSprite CreateShine(SceneObject gold) => new()
    {
        SpriteRends = gold.GetAllInChildren<SpriteVisual>().FindAll(static picture => picture.Object.Name != "edge"),
        PercentValue = Assets.Get<ValueSO_Float>("Configs/GoldenSkinShine"),
        ShineIntensity = 0.9f,
        ShineThickness = 0.12f,
        ShineGradientTexture = Assets.Get<Texture>("FX/shine")!,
    };

    static OutfitItem CreateLegs(string sheet)
    {
        var legs = CreatePiece<FootsItem>(sheet, "rleg1");
        legs.rleg2Item = CreatePiece(legs, sheet, "rleg2");
        legs.rleg3Item = CreatePiece(legs, sheet, "rleg3");
        legs.lleg1Item = CreatePiece(legs, sheet, "lleg1");
        legs.lleg2Item = CreatePiece(legs, sheet, "lleg2");
        legs.lleg3Item = CreatePiece(legs, sheet, "lleg3");
        if (Assets.Has<Sprite>($"{sheet}#censored"))
            legs.Object.Add(CensoredSkinElement.CreateFor(legs, sheet));
        return legs;
    }

    static OutfitItem CreateTorso(string sheet)
    {
        var chest = CreatePiece<ChestItem>(sheet, "spine0");
        chest.spine1Item = CreatePiece(chest, sheet, "spine1");
        chest.spine2Item = CreatePiece(chest, sheet, "spine2");
        return chest;
    }

    static OutfitItem CreateArms(string sheet)
    {
        var arms = CreatePiece<ArmsItem>(sheet, "rarm1");
        arms.rarm2Item = CreatePiece(arms, sheet, "rarm2");
        arms.larm1Item = CreatePiece(arms, sheet, "larm1");
        arms.larm2Item = CreatePiece(arms, sheet, "larm2");
        return arms;
    }

    static OutfitItem CreateHead(string sheet) => CreatePiece<HelmetItem>(sheet, "head");

    static OutfitItem CreatePiece(OutfitItem whole, string sheet, string limb)
    {
        var piece = CreatePiece<OutfitItem>(sheet, limb);
        whole.Object.Add(piece.Object);
        return piece;
    }

    /// <summary>It takes the bare limb's place, unless its drawing says that it lies over it.</summary>
    static T CreatePiece<T>(string sheet, string limb) where T : OutfitItem, new()
    {
        SceneObject picture = LimbSprites.CreateSprite(sheet, limb, LimbSprites.GetClothesOrderOffset(limb));
        var clothes = picture.Get<SpriteVisual>();
        if (Assets.Has<Sprite>($"{sheet}#{limb}-lights"))
            picture.Add(CreateLights(clothes!, Assets.Get<Sprite>($"{sheet}#{limb}-lights")!, lead: SUtils.GetLimb(limb) / 3f));
        foreach (string part in (ReadOnlySpan<string>)["-back", "-back2"])
            if (Assets.Has<Sprite>($"{sheet}#{limb}{part}"))
                picture.Add(CreateAccessory(LimbSprites.CreateSprite(sheet, limb, LimbSprites.GetClothesOrderOffset(limb), part)));
        bool isOver = clothes?.Sprite!.Metadata.ContainsKey("over") ?? true;
        return picture.Add(new T { targetLimbName = limb, showParentGraphics = isOver });
    }

    /// <summary>Behind the limb, and turned clockwise by as much as its drawing says.</summary>
    static SceneObject CreateAccessory(SceneObject thing)
    {
        var picture = thing.Get<SpriteVisual>()!;
        picture.SubOrder = -1;
        thing.LocalAngle = -float.Parse(picture.Sprite!.Metadata.GetValueOrDefault("turn", "0"), CultureInfo.InvariantCulture);
        thing.Add(new OutfitAccessory());
        return thing;
    }

    static SceneObject CreateLights(SpriteVisual clothes, Sprite lamps, float lead)
    {
        var lights = new BlinkingLights { PhaseOffset = lead, ClothesSprite = clothes, LightsSprite = new() { Sprite = lamps, Order = clothes.Order + 1 } };
        return new("lights") { lights, lights.LightsSprite };
    }
}
