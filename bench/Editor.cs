using System.Diagnostics;
using System.Numerics;
using Engine;
using Mirevale.Core;
using Mirevale.Editor;
using Mirevale.Gameplay;

namespace Bench;

/// <summary>The map editor in the hands of a player, without drawing.</summary>
class Editor : IBench
{
    const int Many = 2000, Usual = 300, Turns = 100;

    public string Budget => $"{Many} objects dragged 4 ms a frame, a click among them 2 ms, an autosave 8 ms; from F5 to play and back 0.25 s each with {Usual}; at rest 1,000 bytes a frame";

    public void Run()
    {
        using Play play = Repository.StartGame();
        play.Until(static () => Game.gameMode is { IsRunning: true });
        Open(play, Maps.Save(play, Many, static i => Maps.Things[i % Maps.Things.Length]));
        MapEditor editor = MapEditor.inst;
        Vector2 middle = App.Size / 2, at = middle;
        editor.Camera.Teleport(new(20, 0));
        Print("a frame at rest, nothing selected", Turns, () => play.Frames(1));
        Print("a click among them", 20, () => play.Finger(0, TouchPhase.Ended, middle), between: () => play.Finger(0, TouchPhase.Began, middle));
        editor.Map.SelectObjects([editor.Map.Objects[5]]);
        Print("at rest, one selected", Turns, () => play.Frames(1));
        editor.Map.SelectObjects(editor.Map.Objects);
        Print("at rest, all selected", Turns, () => play.Frames(1));
        play.Finger(0, TouchPhase.Began, middle);
        Print("all dragged", Turns, () => play.Finger(0, TouchPhase.Moved, at += Vector2.One));
        play.Finger(0, TouchPhase.Ended, at);
        editor.Autosave.MarkChanged();
        play.Wait(2.9);
        Measure.Print("with an autosave", 20, () => play.Frames(1));

        Guid usual = Maps.Save(play, Usual, static i => Maps.Things[i % Maps.Things.Length]);
        Open(play, usual);
        for (int i = 0; i < 5; i++)
            Console.WriteLine($"play after {Time(play, static () => GameSystem.IsCustomMap):0.00} s, the editor again after {Time(play, static () => Game.IsMapEditor):0.00} s");
    }

    static void Print(string what, int turns, Action work, Action? between = null)
    {
        for (int i = 0; i < 10; i++)
        {
            work();
            between?.Invoke();
        }
        Measure.Print(what, turns, work, between);
    }

    static void Open(Play play, Guid id)
    {
        Game.LoadMapEditor(new() { MapId = id }).Forget();
        play.Until(static () => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        play.Wait(1);
    }

    /// <summary>From the key to the first frame in which one can play or build.</summary>
    static double Time(Play play, Func<bool> isThere)
    {
        play.Wait(1);
        long start = Stopwatch.GetTimestamp();
        play.Press(Key.F5);
        play.Until(() => isThere() && Game.gameMode is { IsRunning: true });
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        play.Release(Key.F5);
        return seconds;
    }
}
