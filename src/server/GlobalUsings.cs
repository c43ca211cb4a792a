global using Quillmoor.Protocol;
global using Quillmoor.Storage;
