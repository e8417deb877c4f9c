using System.Globalization;
using Mirevale.Effects.Shine;
using Mirevale.Stick.Damage;
using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Outfits;

/// <summary>Creates clothes from sprite sheets. Each sheet in <see cref="Folder"/> is an outfit, with a template for each body part.</summary>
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

    /// <summary>Adds a template for clothes, which are named after their outfit. Golden clothes are recognised by this name.</summary>
    static void Add(string sheet, BodyPartType bodyPart, Func<string, OutfitItem> create) => Templates.Add($"{sheet}/{bodyPart}", () =>
    {
        SceneObject clothes = create(sheet).Object;
        clothes.Name = $"{sheet[(Folder.Length + 1)..]}_{bodyPart}";
        if (clothes.Name.StartsWith(DamageReceiver.GoldenPrefix))
            clothes.Add(CreateShine(clothes));
        return clothes;
    });

    static ScreenSpaceShineSprite CreateShine(SceneObject clothes) => new()
    {
        SpriteRends = clothes.GetAllInChildren<SpriteVisual>().FindAll(static sprite => sprite.Object.Name != "edge"),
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

    static OutfitItem CreatePiece(OutfitItem parent, string sheet, string limb)
    {
        var piece = CreatePiece<OutfitItem>(sheet, limb);
        parent.Object.Add(piece.Object);
        return piece;
    }

    /// <summary>Creates a piece of clothing. It replaces the bare limb, unless the sprite's metadata contains "over".</summary>
    static T CreatePiece<T>(string sheet, string limb) where T : OutfitItem, new()
    {
        SceneObject sprite = LimbSprites.CreateSprite(sheet, limb, LimbSprites.GetClothesOrderOffset(limb));
        var clothes = sprite.Get<SpriteVisual>();
        if (Assets.Has<Sprite>($"{sheet}#{limb}-lights"))
            sprite.Add(CreateLights(clothes!, Assets.Get<Sprite>($"{sheet}#{limb}-lights")!, phaseOffset: SUtils.GetLimb(limb) / 3f));
        foreach (string suffix in (ReadOnlySpan<string>)["-back", "-back2"])
            if (Assets.Has<Sprite>($"{sheet}#{limb}{suffix}"))
                sprite.Add(CreateAccessory(LimbSprites.CreateSprite(sheet, limb, LimbSprites.GetClothesOrderOffset(limb), suffix)));
        bool isOverlay = clothes?.Sprite!.Metadata.ContainsKey("over") ?? true;
        return sprite.Add(new T { targetLimbName = limb, showParentGraphics = isOverlay });
    }

    /// <summary>Turns a sprite into an accessory behind the limb. The sprite's metadata says how many degrees to rotate it clockwise.</summary>
    static SceneObject CreateAccessory(SceneObject accessory)
    {
        var sprite = accessory.Get<SpriteVisual>()!;
        sprite.SubOrder = -1;
        accessory.LocalAngle = -float.Parse(sprite.Sprite!.Metadata.GetValueOrDefault("turn", "0"), CultureInfo.InvariantCulture);
        accessory.Add(new OutfitAccessory());
        return accessory;
    }

    static SceneObject CreateLights(SpriteVisual clothes, Sprite lightsSprite, float phaseOffset)
    {
        var lights = new BlinkingLights { PhaseOffset = phaseOffset, ClothesSprite = clothes, LightsSprite = new() { Sprite = lightsSprite, Order = clothes.Order + 1 } };
        return new("lights") { lights, lights.LightsSprite };
    }
}
