using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The system's file dialog. May answer on any thread.</summary>
sealed unsafe class FileDialog
{
    readonly TaskCompletionSource<string?> _choice = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly SDL_DialogFileFilter* _filter = (SDL_DialogFileFilter*)NativeMemory.Alloc((nuint)sizeof(SDL_DialogFileFilter));

    /// <summary>The path to return if the system has no dialog.</summary>
    string? _defaultPath;

    public FileDialog(string[] extensions)
    {
        _filter->name = (byte*)Marshal.StringToCoTaskMemUTF8(string.Join(", ", extensions));
        _filter->pattern = (byte*)Marshal.StringToCoTaskMemUTF8(string.Join(';', extensions));
    }

    /// <summary>Lets the player choose a file. Throws a <see cref="NotSupportedException"/> if the system has no dialog.</summary>
    public Task<string?> ShowOpen(Window parent)
    {
        SDL_ShowOpenFileDialog(&OnClosed, GCHandle.ToIntPtr(GCHandle.Alloc(this)), parent.Handle, _filter, 1, (byte*)null, false);
        return _choice.Task;
    }

    public Task<string?> ShowSave(Window parent, string name)
    {
        _defaultPath = FindUniquePath(SDL_GetUserFolder(SDL_Folder.SDL_FOLDER_DOWNLOADS) ?? Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), name);
        SDL_ShowSaveFileDialog(&OnClosed, GCHandle.ToIntPtr(GCHandle.Alloc(this)), parent.Handle, _filter, 1, _defaultPath);
        return _choice.Task;
    }

    static string FindUniquePath(string folder, string name)
    {
        string path = Path.Combine(folder, name);
        for (int i = 2; File.Exists(path); i++)
            path = Path.Combine(folder, $"{Path.GetFileNameWithoutExtension(name)} {i}{Path.GetExtension(name)}");
        return path;
    }

    /// <summary>Adds the suggested extension if the player has typed a different one or none.</summary>
    string WithExtension(string file) => _defaultPath is null || Path.GetExtension(_defaultPath) is var extension && file.EndsWith(extension, StringComparison.OrdinalIgnoreCase)
        ? file
        : FindUniquePath(Path.GetDirectoryName(file)!, Path.GetFileName(file) + extension);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnClosed(nint dialog, byte** files, int filter)
    {
        GCHandle handle = GCHandle.FromIntPtr(dialog);
        ((FileDialog)handle.Target!).Complete(files);
        handle.Free();
    }

    /// <summary>Completes the task with the player's choice. `files` is null if the dialog has failed, and empty if the player has cancelled.</summary>
    void Complete(byte** files)
    {
        if (files is null && _defaultPath is null)
            _choice.SetException(new NotSupportedException($"Can't open a file dialog: {SDL_GetError()}"));
        else
            _choice.SetResult(files is null ? _defaultPath : PtrToStringUTF8(*files) is { Length: > 0 } file ? WithExtension(file) : null);
        Marshal.FreeCoTaskMem((nint)_filter->name);
        Marshal.FreeCoTaskMem((nint)_filter->pattern);
        NativeMemory.Free(_filter);
    }
}
