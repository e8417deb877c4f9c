using Mirevale.Stick.Skins;

namespace Mirevale.Tests.Stick.Skins;

public class CustomSkinTests
{
    [Fact]
    public void A_new_player_gets_one_that_stays()
    {
        using Play play = Play.Start("Menu");
        play.Until(() => Game.IsInitialized);
        CustomSkinModel first = Assert.Single(Game.Data.Inventory.CustomSkins);
        Assert.Equal(("My outfit", false, 0), (first.Name, first.CanRemove, first.Data.Parts.Count));
        Assert.Same(SkinManager.inst.CustomSkinDefaultPreviewTexture, SkinManager.inst.Skins.Single().PreviewTexture);
    }

    [Fact]
    public void Neither_a_broken_picture_nor_a_strange_id_keeps_the_game_from_starting()
    {
        using Play play = Play.Start("Menu");
        play.Until(() => Game.IsInitialized);
        play.Allow("This is no picture.");
        List<CustomSkinModel> models = Game.Data.Inventory.CustomSkins;
        models.AddRange([new() { Id = "../save" }, new()]);
        Files.Write(SkinManager.GetSkinPath(models[0].Id), "no picture");
        Files.Write(SkinManager.GetSkinPath(models[2].Id), new Texture(4, 3).EncodePng());

        SkinManager manager = Scenes.Active.Add(new SceneObject()).Add(new SkinManager());
        Task init = manager.Init();
        play.Until(() => init.IsCompletedSuccessfully);
        Assert.Equal([280, 280, 4], manager.Skins.Select(skin => skin.PreviewTexture.Width));
        Assert.True(Guid.TryParse(models[1].Id, out _));
    }

    [Fact]
    public void Its_picture_is_kept_until_it_is_removed()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data };
        string removed;
        using (Play play = Play.Start(options))
        {
            play.Until(() => Game.IsInitialized);
            foreach (int width in new[] { 4, 5 })
                SkinManager.inst.CreateCustomSkin().SetPreviewTexture(new(width, 3));
            play.Wait(1.5);
            SkinManager.inst.RemoveCustomSkin(removed = SkinManager.inst.Skins[1].Model.Id);
            Game.DataManager.Save();
        }
        using Play next = Play.Start(options);
        next.Until(() => Game.IsInitialized);
        Assert.Equal([280, 5], SkinManager.inst.Skins.Select(skin => skin.PreviewTexture.Width));
        Assert.DoesNotContain(Game.Data.Inventory.CustomSkins, model => model.Id == removed);
    }
}
