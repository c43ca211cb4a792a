global using System.Collections;
global using System.Numerics;
global using Quillmoor.Engine;
global using Quillmoor.Storage;
