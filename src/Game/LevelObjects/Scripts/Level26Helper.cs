using Mirevale.Gameplay;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.View;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Who falls down the shaft sees what he falls towards. It stays in the middle of the picture, however he is thrown about in it. Its origin is the middle of its mouth.</summary>
public class Level26Helper : LevelHelper
{
    /// <summary>Sinks down the middle of the shaft beside him.</summary>
    readonly SceneObject _plumb = new("plumb");

    [SceneCall]
    public void SetCameraSettings() => Show(new() { target = _plumb, targetCamSize = 7, offset = new(0, -2.8f), inTransitionTime = 1 });

    protected override void OnCreated()
    {
        Object.Add(_plumb);
        this.Listen<GameStartEvent>(_ => this.Wait(SetCameraSettings, ArrivalTime));
    }

    protected override void OnFrame()
    {
        if (FiguresBack is not { } back)
            return;
        _plumb.Position = new(Object.Position.X, back.Position.Y);
        bool mayLeave = GameSystem.inst.HasEnded || CheatsController.Current.Fly;
        CameraFollow.inst!.target = mayLeave ? back : _plumb;    // every blow and every step would lead it back to him
    }
}
