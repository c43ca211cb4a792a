using System.Runtime.CompilerServices;
using Quillmoor.Engine;

namespace Quillmoor.Tests;

/// <summary>Tests write numbers as the game does, in whatever country they run.</summary>
static class FixedCulture
{
    [ModuleInitializer]
    public static void Fix() => ProcessCulture.Fix();
}
