using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Tests.Stick.Outfits;

public class OutfitTests
{
    [Theory]
    [InlineData(SOrientation.right)]
    [InlineData(SOrientation.left)]
    public void Clothes_stay_on_after_a_jump(SOrientation orientation)
    {
        using Play play = Play.Start("Menu");
        play.Until(() => Game.IsInitialized);
        var mixed = new SkinData();
        mixed.SetBodyPart(new() { BodyPart = BodyPartType.Legs, Skin = SkinType.Civilian });
        mixed.SetBodyPart(new() { BodyPart = BodyPartType.Torso, Skin = SkinType.SpaceGuy });
        Game.DataController.EquipedSkin.Value = mixed;

        var figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>();
        var wardrobe = figure.Get<EquipmentPlayerHolder>()!;
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Player, orientation = orientation });
        figure.activeAnimation.SetPose(Assets.Get<SO_StickPose>("StickPoses/Standing_0")!.Pose);
        for (int i = 0; i < 2; i++)
        {
            wardrobe.EquipAnimationController();
            wardrobe.EquipPhysicsController();
        }
        figure.EnableGraphics(StickModel.Physics, false);
        AssertIsWorn(figure.animationController, orientation);

        figure.PerformJumpCallback();
        AssertIsWorn(figure.physicsController, orientation);
        Assert.DoesNotContain(GetSprites(figure.animationController.Object), picture => picture.Enabled && picture.Object.ActiveInScene);

        Game.DataController.EquipedSkin.Value = new();
        wardrobe.EquipPhysicsController();
        Assert.Equal(14, GetVisibleSprites(figure.physicsController).Count);
    }

    [Theory]
    [InlineData(SkinType.Golden_0, true)]
    [InlineData(SkinType.SpaceGuy, false)]
    public void Only_golden_clothes_shine(SkinType skin, bool shouldShine)
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = Figures.AddPlayer(5, 1);
        figure.equipmentHolder.EquipPhysicsController(Game.contentManager.SkinInfos.Find(info => info.Type == skin)!);
        figure.physicsController.LimbsRbAction(static limb => limb.Kinematic = true);
        figure.GetInChildren<FlightArmAnimation>()!.Enabled = false;
        var brightness = new List<double>();
        for (int i = 0; i < 40; i++)
        {
            play.Wait(0.1);
            using Texture picture = FrameStrip.CaptureWindow(figure.GetCurrentRootT().Position, size: 1);
            brightness.Add(picture.Pixels.Average(static pixel => pixel & 0xFF));
        }
        Assert.Equal(shouldShine, brightness.Max() > brightness.Min() + 0.3);
    }

    [Theory]
    [InlineData(SOrientation.right)]
    [InlineData(SOrientation.left)]
    public void Censor_bar_stays_level_in_front_of_the_hips(SOrientation orientation)
    {
        using Play play = Play.Start("Test_Floor");
        var legs = new SkinData();
        legs.SetBodyPart(new() { BodyPart = BodyPartType.Legs, Skin = SkinType.Naked_0 });
        SController figure = OutfitSheet.CreateDressedFigure(Scenes.Active.Add(new("wardrobe")), Game.contentManager.SkinInfos[0], FigureBenchmark.GetPose("Sitting_0"), new(0, 100), orientation);
        figure.equipmentHolder.EquipSkinOnAnimation(legs);
        figure.animationController.Object.Angle = 130;
        play.Wait(0.1);
        var bar = Scenes.First<CensoredSkinElement>()!;
        Assert.Equal(0, Vector2.Distance(Vector2.UnitX, bar.Object.Right), 0.001f);
        Assert.Equal(0, Vector2.Distance(figure.GetLimb("spine0").GetTransform().Position, bar.Object.Position), 0.001f);

        figure.equipmentHolder.ClearStickman(figure.animationController);
        Assert.False(bar.Exists());
    }

    [Theory]
    [InlineData(SOrientation.right)]
    [InlineData(SOrientation.left)]
    public void UI_image_shows_clothes_as_they_are_worn(SOrientation orientation)
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = OutfitSheet.CreateDressedFigure(Scenes.Active.Add(new("wardrobe")), Game.contentManager.SkinInfos.Find(static skin => skin.Type == SkinType.SpaceGuy)!, FigureBenchmark.GetPose("Sitting_0"), new(7, 100), orientation);
        var trousers = figure.animationController.GetCurrentEquipedItems()!.OfType<FootsItem>().Single();
        var canvas = new SceneObject("canvas") { new Canvas() };
        Scenes.Active.Add(canvas);

        SceneObject copy = trousers.EquipUIImage(canvas);
        Vector2 shoeOffset = trousers.lleg3Item.Object.Position - trousers.Object.Position, direction = trousers.lleg3Item.Object.Right;
        play.Wait(0.1);

        Assert.Equal(12, copy.Children.Count);   // six pieces and their outlines
        SceneObject shoeImage = copy.FindChild("lleg3")!;
        Assert.Equal(0, Vector2.Distance(shoeOffset * 100, shoeImage.LocalPosition), 0.1f);
        Assert.Equal(0, Vector2.Distance(direction, shoeImage.Right), 0.01f);
    }

    /// <summary>Tested in a corner, where the accessory touches two walls.</summary>
    [Theory]
    [InlineData(28)]
    [InlineData(90)]
    [InlineData(-60)]
    public void Accessories_never_sink_into_the_ground(float turn)
    {
        using Play play = Play.Start("Test_Floor");
        var hook = new SceneObject("hook", position: new(-0.1f, -0.2f), angle: turn) { new OutfitAccessory(), LevelParts.CreatePicture("Gadgets/gadgets#hook", 0) };
        Scenes.Active.Add(new SceneObject("corner", position: new(0, 100), layer: "ground") { new Collider(Shape.Box(9, 1, new(0, -0.5f))), new Collider(Shape.Box(1, 9, new(-0.5f, 0))) });
        Scenes.Active.Add(new SceneObject("limb", position: new(0.2f, 100.12f)) { hook });
        play.Frames(2);
        Vector2 low = hook.Get<SpriteVisual>()!.Bounds.Low;
        Assert.True(low is { X: > -0.01f, Y: > 99.99f }, $"{low}");
    }

    [Fact]
    public void Burns_also_darken_accessories()
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = Figures.AddPlayer(5, 1);
        figure.equipmentHolder.EquipPhysicsController(Game.contentManager.SkinInfos.Find(static info => info.Type == SkinType.Capitan)!);
        SPhysicsLimb back = figure.physicsController.GetPhysicsLimb("spine2")!;
        back.SetBurnDamagePercent(1);
        play.Frames(2);
        Assert.Equal(back.baseColor, back.GetGraphics().GetInChildren<OutfitAccessory>()!.Get<SpriteVisual>()!.Color);
    }

    [Fact]
    public void Dressed_figure_keeps_its_lying_pose()
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = OutfitSheet.CreateDressedFigure(Scenes.Active.Add(new("wardrobe")), Game.contentManager.SkinInfos[0], FigureBenchmark.GetPose("Lying_0"), new(7, 100), SOrientation.right);
        play.Wait(0.1);
        Assert.Equal(figure.GetLimb("spine0").GetTransform().Position.Y, figure.GetLimb("head").GetTransform().Position.Y, 0.4f);
    }

    [Fact]
    public void New_players_wear_the_civilian_outfit()
    {
        using Play play = Play.Start("Menu");
        play.Until(() => Game.IsInitialized);
        Assert.Equal("SkinData:Legs = Civilian\nTorso = Civilian\nArms = Civilian\nHead = Civilian\n", $"{Game.DataController.GetEquipedSkin()}");
        Assert.Equal(["Civilian_Legs", "Civilian_Torso", "Civilian_Arms", "Civilian_Head"], Game.DataController.GetEquipedSkin().ToOutfitItems().Select(clothes => clothes.Sample.Name));
        Assert.Equal(["skin.Civilian"], Game.DataController.GetShopData(ProductType.Skin)!.SelectedProducts);
    }

    /// <summary>Checks that the body wears shorts, shoes and a suit on its torso, while its arms and head are bare. All sprites must face the figure's way.</summary>
    static void AssertIsWorn(ISLimbsHolder body, SOrientation orientation)
    {
        List<SpriteVisual> visibleSprites = GetVisibleSprites(body);
        Assert.Equal(9, visibleSprites.Count(picture => picture.Get<OutfitItem>() is not null));
        Assert.Equal(["head", "larm1", "larm2", "lleg1", "rarm1", "rarm2", "rleg1"], visibleSprites.Where(picture => picture.Get<OutfitItem>() is null).Select(picture => picture.Object.Parent!.Name).Order());
        Assert.All(visibleSprites, picture => Assert.Equal(SUtils.ToInt(orientation), picture.Object.Right.X, 0.3f));
    }

    static List<SpriteVisual> GetVisibleSprites(ISLimbsHolder body) =>
        [.. body.GetLimbs().SelectMany(limb => GetSprites(limb.GetTransform().Children[0])).Where(picture => picture.Enabled && picture.Object.ActiveInScene && picture.Object.Name is not ("edge" or "bone") && picture.Get<OutfitAccessory>() is null)];

    static List<SpriteVisual> GetSprites(SceneObject root)
    {
        var sprites = new List<SpriteVisual>();
        root.GetAllInChildren(sprites, includeInactive: true);
        return sprites;
    }
}
