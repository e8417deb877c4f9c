using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The system's own dialog in which a file is chosen. It answers on a thread of its choice.</summary>
sealed unsafe class FileDialog
{
    readonly TaskCompletionSource<string?> _choice = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly SDL_DialogFileFilter* _filter = (SDL_DialogFileFilter*)NativeMemory.Alloc((nuint)sizeof(SDL_DialogFileFilter));

    /// <summary>The answer of a system that has no dialog.</summary>
    string? _usual;

    public FileDialog(string[] endings)
    {
        _filter->name = (byte*)Marshal.StringToCoTaskMemUTF8(string.Join(", ", endings));
        _filter->pattern = (byte*)Marshal.StringToCoTaskMemUTF8(string.Join(';', endings));
    }

    /// <summary>Fails where the system has none.</summary>
    public Task<string?> Show(Window above)
    {
        SDL_ShowOpenFileDialog(&Answer, GCHandle.ToIntPtr(GCHandle.Alloc(this)), above.Handle, _filter, 1, (byte*)null, false);
        return _choice.Task;
    }

    public Task<string?> ShowNew(Window above, string name)
    {
        _usual = FreePlace(SDL_GetUserFolder(SDL_Folder.SDL_FOLDER_DOWNLOADS) ?? Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), name);
        SDL_ShowSaveFileDialog(&Answer, GCHandle.ToIntPtr(GCHandle.Alloc(this)), above.Handle, _filter, 1, _usual);
        return _choice.Task;
    }

    static string FreePlace(string folder, string name)
    {
        string place = Path.Combine(folder, name);
        for (int i = 2; File.Exists(place); i++)
            place = Path.Combine(folder, $"{Path.GetFileNameWithoutExtension(name)} {i}{Path.GetExtension(name)}");
        return place;
    }

    /// <summary>A new file has the ending that was proposed, whatever the player has typed.</summary>
    string WithEnding(string file) => _usual is null || Path.GetExtension(_usual) is var ending && file.EndsWith(ending, StringComparison.OrdinalIgnoreCase)
        ? file
        : FreePlace(Path.GetDirectoryName(file)!, Path.GetFileName(file) + ending);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Answer(nint dialog, byte** files, int filter)
    {
        GCHandle handle = GCHandle.FromIntPtr(dialog);
        ((FileDialog)handle.Target!).Close(files);
        handle.Free();
    }

    /// <summary>No list is a failure, an empty one or an empty name a refusal.</summary>
    void Close(byte** files)
    {
        if (files is null && _usual is null)
            _choice.SetException(new NotSupportedException($"No file can be chosen: {SDL_GetError()}"));
        else
            _choice.SetResult(files is null ? _usual : PtrToStringUTF8(*files) is { Length: > 0 } file ? WithEnding(file) : null);
        Marshal.FreeCoTaskMem((nint)_filter->name);
        Marshal.FreeCoTaskMem((nint)_filter->pattern);
        NativeMemory.Free(_filter);
    }
}
