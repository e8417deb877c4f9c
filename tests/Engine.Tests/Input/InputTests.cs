using System.Numerics;
using SDL;

namespace Engine.Tests;

public class InputTests
{
    static readonly Vector2 PositionA = new(100, 80), PositionB = new(300, 200);

    public InputTests() => Loop.Begin();

    [Fact]
    public void Input_shorter_than_a_frame_is_spread_over_several()
    {
        for (int i = 0; i < 2; i++)
        {
            Input.Queue.SetKey(Key.Space, true); Input.Queue.SetKey(Key.Space, false);
            Input.Queue.Finger(0, TouchPhase.Began, PositionA); Input.Queue.Finger(0, TouchPhase.Ended, PositionB);
        }
        var states = new List<string>();
        for (int i = 0; i < 6; i++)
        {
            Loop.Frame(1);
            states.Add($"{Describe(Input.Pressed(Key.Space), Input.Held(Key.Space), Input.Released(Key.Space))} {Describe(Input.Pointer.Pressed, Input.Pointer.Held, Input.Pointer.Released)}");
        }
        Assert.Equal(["down -", "up down", "down up", "up down", "- up", "- -"], states);

        static string Describe(bool pressed, bool held, bool released) => (pressed, held, released) switch { (true, true, false) => "down", (false, false, true) => "up", (false, false, false) => "-", _ => "wrong" };
    }

    [Fact]
    public void Losing_focus_releases_everything()
    {
        Input.Queue.SetKey(Key.Right, true);
        Input.Queue.MouseButton(1, true);
        Input.Queue.Finger(0, TouchPhase.Began, PositionA);
        Loop.Frame(3);
        Input.Queue.SetKey(Key.Space, true);
        Input.Queue.Finger(3, TouchPhase.Began, PositionB);
        Input.Queue.SetFocus(false);
        Loop.Frame(1);
        Assert.True(Input.Held(Key.Right) && Input.Held(Key.Space) && Input.MouseHeld(0) && Input.MouseHeld(1));
        Loop.Frame(1);
        Assert.True(Input.Released(Key.Right) && Input.Released(Key.Space) && Input.Pointer.Released);
        Assert.False(Input.Held(Key.Right) || Input.Held(Key.Space) || Input.MouseHeld(0) || Input.MouseHeld(1) || Input.Pointer.Held);
        Assert.Equal([new(0, TouchPhase.Cancelled, PositionA, PositionA), new(3, TouchPhase.Cancelled, PositionB, PositionB)], Input.Touches.ToArray());
        Loop.Frame(1);
        Assert.True(Input.Touches.IsEmpty);
    }

    [Fact]
    public void The_pointer_follows_the_finger_that_touched_first()
    {
        Input.Queue.Finger(0, TouchPhase.Moved, PositionA);
        Loop.Frame(1);
        Assert.Equal((PositionA, false), (Input.Pointer.Position, Input.Pointer.Held));
        Input.Queue.Finger(1, TouchPhase.Began, PositionB);
        Loop.Frame(1);
        Input.Queue.Finger(2, TouchPhase.Began, PositionA);
        Input.Queue.Finger(1, TouchPhase.Moved, PositionB * 2);
        Loop.Frame(1);
        Assert.Equal((PositionB * 2, true), (Input.Pointer.Position, Input.Pointer.Held));
        Assert.Equal([new(1, TouchPhase.Moved, PositionB * 2, PositionB), new(2, TouchPhase.Began, PositionA, PositionA)], Input.Touches.ToArray());
        Input.Queue.Finger(1, TouchPhase.Ended, PositionB);
        Loop.Frame(2);
        Assert.Equal((PositionB, false), (Input.Pointer.Position, Input.Pointer.Held));
    }

    [Fact]
    public void Typing_hides_all_keys_but_Escape_from_the_game()
    {
        Input.Queue.SetKey(Key.Right, true);
        Loop.Frame(1);
        Input.IsTyping = true;
        Input.Queue.SetKey(Key.A, true);
        Input.Queue.SetKey(Key.Escape, true);
        Loop.Frame(1);
        Assert.True(Input.Released(Key.Right) && Input.Pressed(Key.Escape));
        Assert.False(Input.Held(Key.Right) || Input.Held(Key.A));
    }

    [Theory]
    [InlineData(SDL_Scancode.SDL_SCANCODE_Q, SDL_Keycode.SDLK_A, 'A')]   // on a French keyboard
    [InlineData(SDL_Scancode.SDL_SCANCODE_9, SDL_Keycode.SDLK_9, '9')]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_9, SDL_Keycode.SDLK_KP_9, '9')]
    [InlineData(SDL_Scancode.SDL_SCANCODE_CAPSLOCK, SDL_Keycode.SDLK_CAPSLOCK, null)]
    public void Keys_know_the_character_printed_on_them(SDL_Scancode scancode, SDL_Keycode key, char? letter) =>
        Assert.Equal(letter, WindowEvents.GetLetter(new() { scancode = scancode, key = key }));

    [Theory]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_ENTER, true, Key.Enter)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_8, true, (Key)SDL_Scancode.SDL_SCANCODE_KP_8)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_8, false, Key.Up)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_PERIOD, false, Key.Delete)]
    public void The_keypad_navigates_without_Num_Lock(SDL_Scancode scancode, bool numLock, Key key) =>
        Assert.Equal(key, WindowEvents.GetKey(new() { scancode = scancode, mod = numLock ? SDL_Keymod.SDL_KMOD_NUM : SDL_Keymod.SDL_KMOD_NONE }));

    [Fact]
    public void Sticky_keys_apply_to_the_next_key()
    {
        WindowEvents.PressKey(new() { scancode = SDL_Scancode.SDL_SCANCODE_Z, key = SDL_Keycode.SDLK_Z, mod = SDL_Keymod.SDL_KMOD_LCTRL }, Input.Queue);
        Loop.Frame(1);
        Assert.True(Input.Pressed('Z') && Input.Held(Key.LeftControl));
        Loop.Frame(1);
        Assert.False(Input.Held(Key.LeftControl));
    }
}
