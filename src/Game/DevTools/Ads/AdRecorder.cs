using Mirevale.DevTools.Figure;
using Mirevale.Economy.Products;
using Mirevale.Gameplay.Roles;
using Mirevale.Services.Ads.Films;

namespace Mirevale.DevTools.Ads;

/// <summary>Films what happens in the set of an ad. Those with outfits are made in Dev_Figure, those with weapons in Dev_Range.</summary>
static class AdRecorder
{
    const int Length = 10;

    /// <summary>'do ads.record Boxes content/Ads' writes the places beside the description of the film.</summary>
    [Command("ads.record")]
    static async Task Record(string name, string folder)
    {
        AdFilm film = Film(name);
        AdThrow thrown = AdThrow.All[film.Line];
        using Trial trial = new(wall: 100);
        List<SceneObject> parts = [.. film.Things.SelectMany(thing => AdStage.PartsOf(trial.Put(thing.Template, thing.At)))];
        await After.Seconds(0.5f);
        SController player = trial.AddPlayer(thrown.Height);
        SPlayer.instance = player.Get<SPlayer>()!;
        await After.Seconds(0.3f);
        await thrown.Begin(player, film);
        var pictures = new List<AdPlace[]>();
        for (int i = 0; i <= Length * AdFilm.Rate; i++)
        {
            thrown.Direct(player, (float)i / AdFilm.Rate);
            List<SceneObject> seen = [.. player.GetVisibleLimbs().GetLimbs().Select(static limb => limb.GetTransform()), .. parts];
            if (film.Weapons.Count > 0)
                seen.Add(SPlayer.instance.weapons.currentWeapon?.weaponT!);
            pictures.Add([.. seen.Select(static part => part.Exists() ? new AdPlace(part.Position - new Vector2(0, Trial.Depth), part.Angle) : AdPlace.Gone)]);
            await After.Seconds(1f / AdFilm.Rate);
        }
        await File.WriteAllBytesAsync(Path.Combine(folder, name + ".film"), AdFilm.Write(pictures));
    }

    /// <summary>Twelve pictures of a film, and its last one.</summary>
    [Command("ads.strip")]
    static async Task Strip(string file, string name, string productId)
    {
        const int pictures = 12, width = 640, height = 360;
        AdFilm film = Film(name);
        object pause = new();
        Clock.Hold(pause);
        AdStage stage = AdStage.Build(film, Game.contentManager.AllProductsInfo.Find(product => product.ProductId == productId)!);
        var strip = new List<Texture>();
        Camera camera = stage.Below<Camera>()!;
        camera.Enabled = false;   // the scene's own looks there for it
        for (int i = 0; i < pictures; i++)
        {
            if (i < pictures - 1)
                stage.Show(film.Length * i / (pictures - 2f));
            else
            {
                stage.Show(film.Best);
                stage.ShowAlone();
            }
            await After.Frames(2);
            strip.Add(PictureStrip.LookAt(camera.Object.Position, camera.Size, width, height));
        }
        stage.Object.Destroy();
        Clock.Release(pause);
        await PictureStrip.Save(file, strip, inRow: 4);
    }

    static AdFilm Film(string name) => Assets.Get<AdFilm>($"{AdFilm.Folder}/{name}") ?? throw new PlayFailed($"There is no film '{name}'.");
}
