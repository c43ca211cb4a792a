using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Quillmoor.Engine;
using Quillmoor.Storage;

namespace Quillmoor.Desktop;

/// <summary>The real world, as the game is handed it: this computer's clock, chance, name and browser.</summary>
static class Machine
{
    public static string Language => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;

    /// <summary>Windows gives a program with a window no console, not even the one that it was called in.</summary>
    public static void UseConsoleOfCaller()
    {
        const int OutputHandle = -11, Caller = -1;
        // A pipe or a file is there already.
        if (OperatingSystem.IsWindows() && GetStdHandle(OutputHandle) == 0) AttachConsole(Caller);
    }

    [DllImport("kernel32")]
    static extern nint GetStdHandle(int handle);

    [DllImport("kernel32")]
    static extern bool AttachConsole(int process);

    public static Platform PlatformFor(Folders folders, string language) => new()
    {
        Clock = TimeProvider.System,
        Folders = folders,
        // As random as the cryptographic generator, whose library takes a tenth of the way to the first picture to load.
        Seed = Guid.NewGuid().GetHashCode() & int.MaxValue,
        Device = new Device(
            DeviceId(folders), "Desktop " + Processor, RuntimeInformation.OSDescription, language, Version),
    };

    // Inside a text, an enumeration has code of its own compiled: a hundredth of the start.
    static string Processor => RuntimeInformation.OSArchitecture.ToString();

    public static string Version => typeof(Machine).Assembly.GetName().Version?.ToString(3) ?? "";

    /// <summary>Made up once for each installation: nothing of the hardware leaves the machine.</summary>
    static string DeviceId(Folders folders)
    {
        string path = Path.Combine(folders.Data, "device-id");
        try
        {
            // A first start would spend more time on the exception than on the question.
            if (File.Exists(path) && Guid.TryParse(SafeFile.ReadText(path), out var known)) return known.ToString("N");
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            // It can't be read any more.
        }
        string id = Guid.NewGuid().ToString("N");
        SafeFile.Write(path, id);
        return id;
    }

    /// <summary>Lets nobody but the player into the folder: it holds their wallets' keys. On Windows a profile is closed already.</summary>
    public static void KeepPrivate(string folder)
    {
        if (OperatingSystem.IsWindows()) return;
        try
        {
            File.SetUnixFileMode(
                Directory.CreateDirectory(folder).FullName, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            // A disk that knows no owners. If nothing can be written either, whoever writes first says so.
        }
    }

    /// <summary>False if this computer has nothing to open it with.</summary>
    public static bool OpenInBrowser(Uri address)
    {
        try
        {
            // Whichever way the system has of its own: Windows' "explorer" misreads an address with a "=" in it. A folder goes by its path, for
            // Windows doesn't find one whose address has letters such as those of a Japanese user's name.
            string target = address.IsFile ? address.LocalPath : address.AbsoluteUri;
            Process.Start(new ProcessStartInfo(target) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Win32Exception trouble)
        {
            Log.Warning($"{address} can't be opened: {trouble.Message}");
            return false;
        }
    }
}
