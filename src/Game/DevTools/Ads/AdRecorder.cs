using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Services.Ads.Films;

namespace Mirevale.DevTools.Ads;

/// <summary>Records films for ads. Use Dev_Figure for ads with outfits, and Dev_Range for those with weapons.</summary>
static class AdRecorder
{
    const int FilmLength = 10;   // seconds

    /// <summary>Records a film and saves it next to its description. Usage: do ads.record Boxes content/Ads.</summary>
    [Command("ads.record")]
    static async Task Record(string name, string folder)
    {
        const float step = 1f / AdFilm.FrameRate;
        AdFilm film = GetFilm(name);
        using TestArena arena = new(wallDistance: 100);
        List<SceneObject> parts = [.. film.Props.SelectMany(prop => AdStage.GetMovingParts(arena.Spawn(prop.Template, prop.Position)))];
        await After.Seconds(0.5f);
        SController player = arena.AddPlayer(TestArena.HipHeight);
        SPlayer.instance = player.Get<SPlayer>()!;
        if (film.Weapons.Count > 0)
        {
            WeaponCommands.Take(film.Weapons[0], "None");
            GameSystem.inst.StartGameplay();
        }
        await After.Seconds(0.3f);
        var director = new AdDirector(player, parts, Assets.Get<AdThrow>($"{AdThrow.Folder}/{film.SloganKey}")!);
        var frames = new List<AdPose[]>();
        for (int i = 0; i <= FilmLength * AdFilm.FrameRate; i++)
        {
            director.Update(i * step, step);
            List<SceneObject?> visibleParts = [.. parts];
            if (film.Weapons.Count > 0)
                visibleParts.Add(SPlayer.instance.weapons.currentWeapon?.weaponT);
            frames.Add([.. GetLimbPoses(player), .. visibleParts.Select(static part => part is { } existingPart && existingPart.Exists() ? CreatePose(existingPart.Position, existingPart.Angle) : AdPose.Hidden)]);
            await After.Seconds(step);
        }
        await File.WriteAllBytesAsync(Path.Combine(folder, name + ".film"), AdFilm.Serialize(frames));
    }

    /// <summary>Saves a film as a strip of twelve frames, the last of which shows only the advertised product. Only works in Dev_Figure.</summary>
    [Command("ads.strip")]
    static async Task RecordStrip(string file, string name, string productId)
    {
        const int frameCount = 12, width = 640, height = 360, framesBetween = 50;
        AdFilm film = GetFilm(name);
        object pause = new();
        Clock.Pause(pause);
        AdStage stage = AdStage.Build(film, Game.contentManager.AllProductsInfo.Find(product => product.ProductId == productId)!);
        var frames = new List<Texture>();
        Camera camera = stage.GetInChildren<Camera>()!;
        camera.Enabled = false;   // the scene's own camera captures the frames
        for (int i = 0; i < frameCount; i++)
        {
            if (i == frameCount - 1)
            {
                stage.ShowFrame(film.BestMomentTime);
                await After.Frames(1);
                stage.ShowProductOnly();
            }
            for (int frame = 0; i < frameCount - 1 && frame < framesBetween; frame++)
            {
                stage.Play(film.Length * (i + frame / (framesBetween - 1f)) / (frameCount - 1));
                await After.Frames(1);
            }
            await After.Frames(2);
            frames.Add(FrameStrip.CaptureFrame(camera.Object.Position, camera.Size, width, height));
        }
        stage.Object.Destroy();
        Clock.Resume(pause);
        await FrameStrip.Save(file, frames, maxColumns: 4);
    }

    /// <summary>Returns the poses of the figure's visible limbs. If the skeleton is visible, its limbs are converted to those of the ragdoll.</summary>
    static IEnumerable<AdPose> GetLimbPoses(SController player) => player.GetVisibleLimbs().GetLimbs().Select((limb, i) =>
    {
        (SceneObject limbObject, SPtoAConvert bone) = (limb.GetTransform(), player.activeAnimation.pToAConvertions[i]);
        return player.physicsController.IsVisible ? CreatePose(limbObject.Position, limbObject.Angle) : CreatePose(limbObject.ToWorld(bone.relativePosition), limbObject.Angle + bone.fromToRotation);
    });

    static AdPose CreatePose(Vector2 position, float angle) => new(position - new Vector2(0, TestArena.GroundY), angle);

    static AdFilm GetFilm(string name) => Assets.Get<AdFilm>($"{AdFilm.Folder}/{name}") ?? throw new PlayFailedException($"There is no ad film '{name}'.");
}
