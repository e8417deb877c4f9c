using System.Diagnostics;
using System.Numerics;
using Engine;
using Mirevale.Core;
using Mirevale.Editor;
using Mirevale.Gameplay;

namespace Bench;

/// <summary>Measures typical actions in the map editor, without rendering.</summary>
class EditorBenchmark : IBenchmark
{
    const int LargeMapSize = 2000, TypicalMapSize = 300, Repetitions = 100;

    public string Budget => $"with {LargeMapSize} objects, 4 ms per frame while dragging them all, 2 ms per click, 8 ms per autosave, 1,000 bytes per idle frame; with {TypicalMapSize} objects, 0.25 s to start or end a playtest";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Until(static () => Game.gameMode is { IsRunning: true });
        OpenEditor(play, MapsBenchmark.SaveMap(play, LargeMapSize, static i => MapsBenchmark.ObjectTypes[i % MapsBenchmark.ObjectTypes.Length]));
        MapEditor editor = MapEditor.inst;
        Vector2 center = App.Size / 2, position = center;
        editor.Camera.Teleport(new(20, 0));
        Print("idle frame, nothing selected", Repetitions, () => play.Frames(1));
        Print("click on an object", 20, () => play.Finger(0, TouchPhase.Ended, center), between: () => play.Finger(0, TouchPhase.Began, center));
        editor.Map.SelectObjects([editor.Map.Objects[5]]);
        Print("idle frame, one object selected", Repetitions, () => play.Frames(1));
        editor.Map.SelectObjects(editor.Map.Objects);
        Print("idle frame, all objects selected", Repetitions, () => play.Frames(1));
        play.Finger(0, TouchPhase.Began, center);
        Print("frame while dragging all objects", Repetitions, () => play.Finger(0, TouchPhase.Moved, position += Vector2.One));
        play.Finger(0, TouchPhase.Ended, position);
        editor.Autosave.MarkChanged();
        play.Wait(2.9);
        Measurement.Print("frame during an autosave", 20, () => play.Frames(1));

        Guid typicalMap = MapsBenchmark.SaveMap(play, TypicalMapSize, static i => MapsBenchmark.ObjectTypes[i % MapsBenchmark.ObjectTypes.Length]);
        OpenEditor(play, typicalMap);
        for (int i = 0; i < 5; i++)
            Console.WriteLine($"playtest started after {MeasureSwitch(play, static () => GameSystem.IsCustomMap):0.00} s, back in the editor after {MeasureSwitch(play, static () => Game.IsMapEditor):0.00} s");
    }

    static void Print(string label, int repetitions, Action work, Action? between = null)
    {
        for (int i = 0; i < 10; i++)
        {
            work();
            between?.Invoke();
        }
        Measurement.Print(label, repetitions, work, between);
    }

    static void OpenEditor(Play play, Guid id)
    {
        Game.LoadMapEditor(new() { MapId = id }).Forget();
        play.Until(static () => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        play.Wait(1);
    }

    /// <summary>Returns how long it takes from pressing F5 until the player can play or edit, in seconds.</summary>
    static double MeasureSwitch(Play play, Func<bool> isReady)
    {
        play.Wait(1);
        long start = Stopwatch.GetTimestamp();
        play.Press(Key.F5);
        play.Until(() => isReady() && Game.gameMode is { IsRunning: true });
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        play.Release(Key.F5);
        return seconds;
    }
}
