using Quillmoor.Api;

namespace Quillmoor.Desktop;

/// <summary>
/// What a Mac asks of a program beside its files: who it is, its icon, and a signature that holds all of it together. Publishing runs this on
/// any system, so Apple's tools aren't needed.
/// </summary>
static class MacBundle
{
    const string Icon = "Quillmoor.icns";

    static readonly string Identifier = new GameSettings().BundleId;

    public static int Complete(CommandLine line)
    {
        if (line.Rest() is not [var folder]) throw new UsageException("bundle needs a folder.");
        string contents = Path.Combine(folder, "Contents");
        string resources = Path.Combine(contents, "Resources");
        MacIcon.Write(Path.Combine(resources, Icon), File.ReadAllBytes(Path.Combine(resources, "packed", "builtin", "title", "icon.png")));
        string description = Path.Combine(contents, "Info.plist");
        File.WriteAllText(description, Description);
        string seals = Path.Combine(Directory.CreateDirectory(Path.Combine(contents, "_CodeSignature")).FullName, "CodeResources");
        File.WriteAllText(seals, ResourceSeals.Of(contents));
        MacSignature.Sign(Path.Combine(contents, "MacOS", "Quillmoor"), Identifier, File.ReadAllBytes(description), File.ReadAllBytes(seals));
        return 0;
    }

    // Without its languages, a Mac tells the game that every player reads English.
    static string Description => $"""
        <?xml version="1.0" encoding="UTF-8"?>
        <!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
        <plist version="1.0">
        <dict>
          <key>CFBundleInfoDictionaryVersion</key><string>6.0</string>
          <key>CFBundlePackageType</key><string>APPL</string>
          <key>CFBundleIdentifier</key><string>{Identifier}</string>
          <key>CFBundleName</key><string>{Launch.Title}</string>
          <key>CFBundleExecutable</key><string>Quillmoor</string>
          <key>CFBundleIconFile</key><string>{Icon}</string>
          <key>CFBundleVersion</key><string>{Machine.Version}</string>
          <key>CFBundleShortVersionString</key><string>{Machine.Version}</string>
          <key>CFBundleDevelopmentRegion</key><string>en</string>
          <key>CFBundleLocalizations</key><array><string>en</string><string>ja</string></array>
          <key>LSApplicationCategoryType</key><string>public.app-category.role-playing-games</string>
          <key>LSMinimumSystemVersion</key><string>14.0</string>
          <key>NSHighResolutionCapable</key><true/>
        </dict>
        </plist>

        """;
}
