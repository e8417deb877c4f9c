using System.Numerics;
using SDL;

namespace Engine.Tests;

public class InputTests
{
    static readonly Vector2 Here = new(100, 80), There = new(300, 200);

    public InputTests() => Loop.Begin();

    [Fact]
    public void What_is_shorter_than_a_frame_is_spread_over_several()
    {
        for (int i = 0; i < 2; i++)
        {
            Input.Queue.Press(Key.Space, true); Input.Queue.Press(Key.Space, false);
            Input.Queue.Finger(0, TouchPhase.Began, Here); Input.Queue.Finger(0, TouchPhase.Ended, There);
        }
        var seen = new List<string>();
        for (int i = 0; i < 6; i++)
        {
            Loop.Frame(1);
            seen.Add($"{Name(Input.Pressed(Key.Space), Input.Held(Key.Space), Input.Released(Key.Space))} {Name(Input.Pointer.Pressed, Input.Pointer.Held, Input.Pointer.Released)}");
        }
        Assert.Equal(["down -", "up down", "down up", "up down", "- up", "- -"], seen);

        static string Name(bool pressed, bool held, bool released) => (pressed, held, released) switch { (true, true, false) => "down", (false, false, true) => "up", (false, false, false) => "-", _ => "wrong" };
    }

    [Fact]
    public void Nothing_stays_pressed_without_focus()
    {
        Input.Queue.Press(Key.Right, true);
        Input.Queue.MouseButton(1, true);
        Input.Queue.Finger(0, TouchPhase.Began, Here);
        Loop.Frame(3);
        Input.Queue.Press(Key.Space, true);
        Input.Queue.Finger(3, TouchPhase.Began, There);
        Input.Queue.Focus(false);
        Loop.Frame(1);
        Assert.True(Input.Held(Key.Right) && Input.Held(Key.Space) && Input.MouseHeld(0) && Input.MouseHeld(1));
        Loop.Frame(1);
        Assert.True(Input.Released(Key.Right) && Input.Released(Key.Space) && Input.Pointer.Released);
        Assert.False(Input.Held(Key.Right) || Input.Held(Key.Space) || Input.MouseHeld(0) || Input.MouseHeld(1) || Input.Pointer.Held);
        Assert.Equal([new(0, TouchPhase.Cancelled, Here, Here), new(3, TouchPhase.Cancelled, There, There)], Input.Touches.ToArray());
        Loop.Frame(1);
        Assert.True(Input.Touches.IsEmpty);
    }

    [Fact]
    public void The_pointer_stays_with_its_finger()
    {
        Input.Queue.Finger(0, TouchPhase.Moved, Here);
        Loop.Frame(1);
        Assert.Equal((Here, false), (Input.Pointer.Position, Input.Pointer.Held));
        Input.Queue.Finger(1, TouchPhase.Began, There);
        Loop.Frame(1);
        Input.Queue.Finger(2, TouchPhase.Began, Here);
        Input.Queue.Finger(1, TouchPhase.Moved, There * 2);
        Loop.Frame(1);
        Assert.Equal((There * 2, true), (Input.Pointer.Position, Input.Pointer.Held));
        Assert.Equal([new(1, TouchPhase.Moved, There * 2, There), new(2, TouchPhase.Began, Here, Here)], Input.Touches.ToArray());
        Input.Queue.Finger(1, TouchPhase.Ended, There);
        Loop.Frame(2);
        Assert.Equal((There, false), (Input.Pointer.Position, Input.Pointer.Held));
    }

    [Fact]
    public void An_edited_text_keeps_the_keys_to_itself()
    {
        Input.Queue.Press(Key.Right, true);
        Loop.Frame(1);
        Input.IsTyping = true;
        Input.Queue.Press(Key.A, true);
        Input.Queue.Press(Key.Escape, true);
        Loop.Frame(1);
        Assert.True(Input.Released(Key.Right) && Input.Pressed(Key.Escape));
        Assert.False(Input.Held(Key.Right) || Input.Held(Key.A));
    }

    [Theory]
    [InlineData(SDL_Scancode.SDL_SCANCODE_Q, SDL_Keycode.SDLK_A, 'A')]   // as in France
    [InlineData(SDL_Scancode.SDL_SCANCODE_9, SDL_Keycode.SDLK_9, '9')]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_9, SDL_Keycode.SDLK_KP_9, '9')]
    [InlineData(SDL_Scancode.SDL_SCANCODE_CAPSLOCK, SDL_Keycode.SDLK_CAPSLOCK, null)]
    public void Only_what_stands_on_a_key_is_its_letter(SDL_Scancode place, SDL_Keycode key, char? letter) =>
        Assert.Equal(letter, WindowEvents.LetterOf(new() { scancode = place, key = key }));

    [Theory]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_ENTER, true, Key.Enter)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_8, true, (Key)SDL_Scancode.SDL_SCANCODE_KP_8)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_8, false, Key.Up)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_PERIOD, false, Key.Delete)]
    public void The_keypad_stands_for_other_keys_without_Num_Lock(SDL_Scancode place, bool numLock, Key key) =>
        Assert.Equal(key, WindowEvents.KeyOf(new() { scancode = place, mod = numLock ? SDL_Keymod.SDL_KMOD_NUM : SDL_Keymod.SDL_KMOD_NONE }));
}
