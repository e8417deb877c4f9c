using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Services.Ads.Films;

namespace Mirevale.DevTools.Ads;

/// <summary>Films what happens in the set of an ad. Those with outfits are made in Dev_Figure, those with weapons in Dev_Range.</summary>
static class AdRecorder
{
    const int FilmLength = 10;

    /// <summary>'do ads.record Boxes content/Ads' writes the places beside the description of the film.</summary>
    [Command("ads.record")]
    static async Task Record(string name, string folder)
    {
        const float step = 1f / AdFilm.FrameRate;
        AdFilm film = GetFilm(name);
        using TestArena arena = new(wall: 100);
        List<SceneObject> parts = [.. film.Things.SelectMany(thing => AdStage.GetMovingParts(arena.Spawn(thing.Template, thing.At)))];
        await After.Seconds(0.5f);
        SController player = arena.AddPlayer(TestArena.HipHeight);
        SPlayer.instance = player.Get<SPlayer>()!;
        if (film.Weapons.Count > 0)
        {
            WeaponCommands.Take(film.Weapons[0], "None");
            GameSystem.inst.StartGameplay();
        }
        await After.Seconds(0.3f);
        var director = new AdDirector(player, parts, Assets.Get<AdThrow>($"{AdThrow.Folder}/{film.Line}")!);
        var pictures = new List<AdPose[]>();
        for (int i = 0; i <= FilmLength * AdFilm.FrameRate; i++)
        {
            director.Update(i * step, step);
            List<SceneObject?> seen = [.. parts];
            if (film.Weapons.Count > 0)
                seen.Add(SPlayer.instance.weapons.currentWeapon?.weaponT);
            pictures.Add([.. GetLimbPlaces(player), .. seen.Select(static part => part is { } there && there.Exists() ? CreatePlace(there.Position, there.Angle) : AdPose.Hidden)]);
            await After.Seconds(step);
        }
        await File.WriteAllBytesAsync(Path.Combine(folder, name + ".film"), AdFilm.Serialize(pictures));
    }

    /// <summary>Twelve pictures of any film, in Dev_Figure; the last is its card. In between it goes on as a player sees it.</summary>
    [Command("ads.strip")]
    static async Task RecordStrip(string file, string name, string productId)
    {
        const int pictures = 12, width = 640, height = 360, framesBetween = 50;
        AdFilm film = GetFilm(name);
        object pause = new();
        Clock.Pause(pause);
        AdStage stage = AdStage.Build(film, Game.contentManager.AllProductsInfo.Find(product => product.ProductId == productId)!);
        var strip = new List<Texture>();
        Camera camera = stage.GetInChildren<Camera>()!;
        camera.Enabled = false;   // the scene's own looks there for it
        for (int i = 0; i < pictures; i++)
        {
            if (i == pictures - 1)
            {
                stage.ShowFrame(film.Best);
                await After.Frames(1);
                stage.ShowProductOnly();
            }
            for (int frame = 0; i < pictures - 1 && frame < framesBetween; frame++)
            {
                stage.Play(film.Length * (i + frame / (framesBetween - 1f)) / (pictures - 1));
                await After.Frames(1);
            }
            await After.Frames(2);
            strip.Add(FrameStrip.CaptureFrame(camera.Object.Position, camera.Size, width, height));
        }
        stage.Object.Destroy();
        Clock.Resume(pause);
        await FrameStrip.Save(file, strip, maxColumns: 4);
    }

    /// <summary>Of the ragdoll, or where it would be: on stages and behind weapons he is seen as a skeleton.</summary>
    static IEnumerable<AdPose> GetLimbPlaces(SController player) => player.GetVisibleLimbs().GetLimbs().Select((limb, i) =>
    {
        (SceneObject seen, SPtoAConvert bone) = (limb.GetTransform(), player.activeAnimation.pToAConvertions[i]);
        return player.physicsController.IsVisible ? CreatePlace(seen.Position, seen.Angle) : CreatePlace(seen.ToWorld(bone.relativePosition), seen.Angle + bone.fromToRotation);
    });

    static AdPose CreatePlace(Vector2 at, float angle) => new(at - new Vector2(0, TestArena.Depth), angle);

    static AdFilm GetFilm(string name) => Assets.Get<AdFilm>($"{AdFilm.Folder}/{name}") ?? throw new PlayFailedException($"There is no film '{name}'.");
}
