global using System.Collections;
global using System.Numerics;
global using Quillmoor.Engine;
global using Quillmoor.Core;
global using Quillmoor.DataBind;
global using Quillmoor.Protocol;
global using Quillmoor.Api;
global using Quillmoor.Battle;
